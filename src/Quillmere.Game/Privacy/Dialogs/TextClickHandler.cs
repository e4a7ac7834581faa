/*
 * Subscribes to the links of its own label and, on a tap, climbs the object tree to the dialog
 * around it. That dialog supplies the controller and the type for the request.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Privacy;

/// <summary>Turns a tap on a link in the text of a data-policy dialog into a request of its controller.</summary>
public sealed class TextClickHandler : Component
{
    /// <summary>
    /// The object itself is the first level, so at most four of its ancestors are looked at.
    /// </summary>
    private const int MostLevels = 5;

    private SceneObject? _dialogRoot;

    protected override void OnCreate()
    {
        if (Get<TextLinks>() is { } links)
            links.LinkTapped += Follow;
        else
            Reports.Error("TextClickHandler must sit on a label with links.");
    }

    private void Follow(string link)
    {
        // A found root is remembered, while a failed search is repeated at the next tap. The root
        // is found by its name but must also carry an IGDPRControllerAware.
        if ((_dialogRoot ??= FindDialogRoot())?.Get<IGDPRControllerAware>() is not { } dialog)
        {
            Reports.Error("TextClickHandler should be used with IGDPRControllerAware.");
            return;
        }

        var (controller, type) = (dialog.GetGDPRDialogController(), dialog.GetDialogType());
        // Other link names do nothing. ConsentDialog rewrites its privacy links to legalAds, so
        // they arrive in the last case.
        switch (link)
        {
            case "tosLink": controller.HandleTermsOfServiceOpenRequest(type); break;
            case "privacyPolicyLink": controller.HandlePrivacyPolicyOpenRequest(type); break;
            case "harrowickPrivacyPolicyLink": controller.HandleHarrowickPrivacyPolicyOpenRequest(type); break;
            case "legalAds": controller.HandleLegalAdsOpenRequest(type); break;
        }
    }

    private SceneObject? FindDialogRoot()
    {
        var node = SceneObject;
        for (var level = 0; node is not null && level < MostLevels; level++, node = node.Parent)
            if (node.Name.EndsWith("Dialog", StringComparison.Ordinal))
                return node;
        return null;
    }
}
