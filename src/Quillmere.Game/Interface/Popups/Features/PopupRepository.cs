using Quillmere.Engine;
using Quillmere.Engine.Content;

namespace Quillmere.Interface;

public interface IPopupRepository
{
    /// <summary>None, with an error, when the type has no template.</summary>
    Template? GetPopup(PopupType popupType);
}

/// <summary>Which template serves which popup, from the settings file of this name.</summary>
public sealed class PopupRepository : IPopupRepository
{
    public Dictionary<PopupType, string> Popups { get; init; } = [];

    public static void Check(ContentCheck check)
    {
        foreach (var (type, template) in check.Content.Asset<PopupRepository>(nameof(PopupRepository))?.Popups ?? [])
            if (!check.Content.Knows(ContentKind.Templates, template))
                check.Add(ContentKind.Settings, nameof(PopupRepository), $"There is no template \"{template}\" for the popup {type}.");
    }

    public Template? GetPopup(PopupType popupType)
    {
        if (Popups.TryGetValue(popupType, out var name) && Stage.Current.Templates.Find(name) is { } template)
            return template;

        Reports.Error($"Popup \"{popupType}\" not found");
        return null;
    }
}
