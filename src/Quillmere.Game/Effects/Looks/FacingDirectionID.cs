/*
 * Left is the zero value, so an unset facing means Left.
 */
namespace Quillmere.Effects;

public enum FacingDirectionID { Left, FlippingLeft, FlippingRight, Right }
