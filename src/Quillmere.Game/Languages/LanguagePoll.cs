namespace Quillmere.Languages;

/// <summary>Notices, for a component that looks now and then, that the language has changed.</summary>
internal struct LanguagePoll
{
    private const int UpdatesBetweenLooks = 20;

    private int _updates;
    private string? _seen;

    /// <summary>Called once a frame; looks at every 21st.</summary>
    public bool Step()
    {
        if (_updates++ < UpdatesBetweenLooks)
            return false;

        _updates = 0;
        return Look();
    }

    /// <summary>True for a language other than that of the last look, and the first time.</summary>
    public bool Look()
    {
        var code = LanguageManager.CurrentLangaugeCode;
        if (code == _seen)
            return false;

        _seen = code;
        return true;
    }
}
