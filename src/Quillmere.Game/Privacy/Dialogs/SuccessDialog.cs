namespace Quillmere.Privacy;

/// <summary>Says that a copy of the data is on its way.</summary>
public sealed class SuccessDialog() : GDPRDialog(DialogType.Success)
{
    public override bool OnlyTells => true;
}
