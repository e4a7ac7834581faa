using Quillmere.Effects;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>One page of a tip.</summary>
public sealed class TomeTipStep
{
    public string m_locKey_header = "";
    public string m_locKey_body = "";

    /// <summary>Who speaks; empty when nobody is seen.</summary>
    public string SpeakerPrefab = "";

    /// <summary>The thing that the page is about.</summary>
    public string FocalObjectPrefab = "";

    /// <summary>Appears with the page.</summary>
    public HelpArrowTypeID ArrowID;

    /// <summary>Counts from 1.</summary>
    public int PageNumber = 1;

    public string Header => Read(m_locKey_header);

    public string Text => Read(m_locKey_body);

    public string Getheader => m_locKey_header;

    public bool HasSpeaker => SpeakerPrefab.Length > 0;

    public bool HasFocalObject => FocalObjectPrefab.Length > 0;

    private static string Read(string term) => term.Length > 0 ? ScriptLocalization.Get(term) : "";
}
