/*
 * Makes UIGiftCode known to Templates, once RegisterSupport has been called.
 */
#include "engine/Template.h"
#include "game/services/support/UIGiftCode.h"

void RegisterSupport() { Templates::Know<UIGiftCode>(); }
