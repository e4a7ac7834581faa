namespace Quillmere.Effects;

/// <summary>Selects running animations whose kind begins with the name: Move also finds MoveBy.</summary>
public enum TweenTypeID { Punch, PunchScale, Move, MoveBy, Scale, ScaleBy, Rotate, RotateBy }
