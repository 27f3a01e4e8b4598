#pragma once
#include "engine/ComponentClass.h"

// Object trees written as JSON, below prefabs/.
//
//     {"is": "Popup", "title": "Upgrades", "width": 1580, "height": 912, "UpgradePopup": {}, "children": [
//       {"name": "txtCoins", "left": 40, "top": 20, "Text": {"text": "0", "size": 44, "colour": "$ink"}},
//       {"is": "PriceButton", "name": "btnUpgrade", "right": 40, "bottom": 58, "width": 536, "text": "Upgrade"}]}
//
// Capital keys   are components: their fields, or a plain value for the first field.
// Small keys     are the object's own fields, "active", and its place in its parent: left, right, top, bottom, width, height, or x
//                and y from the middle. Without a width it is as wide as its content. An unknown key is an error.
// "is"           starts from another template: "Popup" is prefabs/parts/Popup, a longer path is given whole. The keys beside it are
//                its arguments, or change the object and its components. What a template doesn't tell the part that it starts
//                from, its own users may.
// "children"     hang below. Those given to an included template go into its object called "content", if it has one.
// "with"         changes objects inside the included template: {"txtTitle": {"y": 8}}.
// "$x"           is the argument x, or a value of prefabs/theme.json; also within a text: "button-$colour".
// "defaults"     holds the arguments that may be left out.
//
// A component's reference finds the nearest object of its name below, but not inside parts that have a reference of this name
// themselves: a row keeps its own txtPrice. A list of references takes the children of the object of its name. A template may name
// another object, also one that lies further up, or null for none.
namespace Templates {
// Opens "prefabs/ui/map/UIMsgBox" as a child of `parent`; the copy is called "UIMsgBox(Clone)". Arguments are JSON: {"title": "Hello"}.
// A missing or broken template is logged with its path and gives none.
Object* Open(const std::string& path, Object& parent, const std::string& arguments = "{}");
// The same, not yet in the scene: nothing of it runs until somebody adopts it.
std::unique_ptr<Object> Build(const std::string& path, const std::string& arguments = "{}");
// A copy of a living object with its name and present content. References inside it point to the copy's own parts, others stay
// shared. What was set in code (a button's callback) isn't copied.
Object* Clone(Object& original, Object& parent);

// There are newer files: from now on templates are read anew.
void Forget();

// Makes component classes known to templates: Templates::Know<Image, Text, Button>(). An abstract one can be referred to.
template <class... T> void Know() { (ComponentClass::Add(ComponentClass::Describe<T>()), ...); }
}
