namespace Quillmere.Effects;

/// <summary>Each colour has a template of its own.</summary>
public enum InfoTextColorID { Blue, Green, Red }
