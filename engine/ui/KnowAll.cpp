/*
 * Names the engine's component types to Templates in one call. The list is kept by hand and in
 * alphabetical order: a further component needs its header above and its name in the list, or this
 * call leaves it out.
 */
#include "engine/ui/KnowAll.h"
#include "engine/BoneFollower.h"
#include "engine/Skeleton.h"
#include "engine/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Cover.h"
#include "engine/ui/FitContent.h"
#include "engine/ui/FullScreen.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Group.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Particles.h"
#include "engine/ui/Row.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Stripes.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/TouchBlocker.h"

void KnowAll() {
	Templates::Know<BoneFollower, Button, Canvas, Column, Cover, FitContent, FullScreen, Graphic, Grid, Group, Icon, Image,
		InputField, ListView, Localised, Mask, Particles, Row, ScrollView, Skeleton, Stripes, Text, Toggle, TouchArea,
		TouchBlocker>();
}
