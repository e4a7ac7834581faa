/*
 * Builds a floating text from a template, either at a given position through Create or beside a
 * board object through CreateInfoText. Both end in FinishCreation, which fills in the text, places
 * the object, adds the component and starts it with Init. The text has to be set before anything
 * is measured, because the placement depends on the size of what is shown. A failure is reported
 * and gives null, and an object that was already made is destroyed, so callers must expect null.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Texts;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Effects;

// From a template and a text to a floating text; what goes wrong is reported and leaves nothing behind.
public sealed partial class FloatingText
{
    /// <summary>The text stands on the position.</summary>
    public static FloatingText? Create(string textOrLocKey, TextTypeID textType, Template? textPrefab, Vector3 position,
        float riseYDistance, float randomXMovement, float rotationRandomDegrees, float growToScale, SceneObject? attachTo = null)
    {
        // Only plain text goes through the converter; a key has to stay as it is, or it could not
        // be looked up.
        var shown = textType == TextTypeID.Text ? CPRConverter.GetNumberByLocalize(textOrLocKey) : textOrLocKey;
        var textObj = Globals.CreateFromPrefabAt(textPrefab, position);
        if (textObj is not null)
            Legible.Enlarge(textObj);
        // The parent comes before FinishCreation sets the world position, so the text lands on the
        // given point whatever it hangs on.
        textObj?.SetParent(attachTo);
        return FinishCreation(textObj, shown, textType, position,
            riseYDistance, randomXMovement, rotationRandomDegrees, growToScale, putBottomAtSpecifiedPosition: true);
    }

    /// <summary>
    /// Expects an object that already has its parent and size. A null object is accepted and
    /// reported here, which spares Create a check of its own.
    /// </summary>
    public static FloatingText? FinishCreation(SceneObject? textObj, string textOrLocKey, TextTypeID textType, Vector3 position,
        float riseYDistance, float randomXMovement, float rotationRandomDegrees, float growToScale, bool putBottomAtSpecifiedPosition)
    {
        if (textObj is null)
        {
            ErrorSink.Report($"Could not instantiate Text from FloatingText::Create(): {textOrLocKey}");
            return null;
        }

        if (!TryFill(textObj, textOrLocKey, textType))
        {
            textObj.Destroy();
            return null;
        }

        textObj.Position = position;
        // Lifts the text by half its height, so that its lower edge and not its middle meets the
        // position: a text 2 high at y = 3 moves to y = 4. This needs the final text, hence
        // TryFill comes first.
        if (putBottomAtSpecifiedPosition && textObj.FindBelow<Renderer>() is { } renderer)
            textObj.Position += new Vector3(0, renderer.Bounds.Size.Y / 2, 0);

        // Init must follow at once, since OnStep reports and destroys a text that has no lifetime
        // yet.
        var text = textObj.Add<FloatingText>();
        text.Init(riseYDistance, randomXMovement, rotationRandomDegrees, growToScale);
        return text;
    }

    /// <summary>
    /// The plain form: no parent, no drift, no lean, and a rise of only 0.2.
    /// </summary>
    public static FloatingText? CreateInfoText(string text, InfoTextColorID infoColor, DrawnObject showOver,
        TextAppearLocationID textAppearLocation = TextAppearLocationID.Above) =>
        CreateInfoText(text, infoColor, showOver, false, false, false, false, textAppearLocation);

    /// <param name="text">What is shown.</param>
    /// <param name="infoColor">The look.</param>
    /// <param name="showOver">The object that the text is about.</param>
    /// <param name="parentToObject">The text moves with the object.</param>
    /// <param name="moveX">It drifts aside.</param>
    /// <param name="moveY">It rises further.</param>
    /// <param name="rotate">It leans a little.</param>
    /// <param name="textAppearLocation">Where, seen from the object.</param>
    public static FloatingText? CreateInfoText(string text, InfoTextColorID infoColor, DrawnObject showOver, bool parentToObject,
        bool moveX, bool moveY, bool rotate, TextAppearLocationID textAppearLocation)
    {
        if (CreateGameObject(infoColor) is not { } textObj)
        {
            ErrorSink.Report($"Could not instantiate EasyText from FloatingText::CreateInfoText(): {infoColor}");
            return null;
        }

        // The text is set here already, although FinishCreation fills it in again, because
        // GetPositionForText measures it in between.
        if (InitTextToggler(textObj, text) is not { } toggler)
        {
            ErrorSink.Report(
                $"Could not get a Localization_TextObjectToggler in FloatingText::CreateInfoText(): {text}. It needs one.");
            textObj.Destroy();
            return null;
        }

        Legible.Enlarge(textObj);
        var position = GetPositionForText(toggler, showOver, textAppearLocation);
        if (parentToObject)
            textObj.SetParent(showOver.m_localPositionAnimTarget);
        // The rise is 0.2, or a random 0.5 to 1; the drift is at most 0.5 and the lean at most 6
        // degrees to either side. The bottom is not lifted again, because GetPositionForText has
        // already allowed for half the size of the text.
        return FinishCreation(textObj, text, TextTypeID.Text, position,
            moveY ? Globals.Random(0.5f, 1) : 0.2f, moveX ? 0.5f : 0, rotate ? 6 : 0, 1, putBottomAtSpecifiedPosition: false);
    }

    /// <summary>
    /// The name of the enum member is the end of the template's name, so renaming a member of
    /// InfoTextColorID also changes which template is looked for.
    /// </summary>
    public static SceneObject? CreateGameObject(InfoTextColorID infoColor) =>
        Globals.CreateFromPrefab(PrefabDB.kPrefabName_TextInfoNormal_Base + infoColor);

    public static Localization_TextObjectToggler? InitTextToggler(SceneObject obj, string text)
    {
        var toggler = obj.FindBelow<Localization_TextObjectToggler>();
        toggler?.SetText(text);
        return toggler;
    }

    /// <summary>
    /// Sets the text edge to edge with the object by adding half the text's size to the object's
    /// bounds. With the object's top at y = 5 and a text 2 high, Above gives y = 6. An object
    /// without a root has no bounds to measure, so its own position is used; without an active text
    /// the result is (1, 1, 1), after a report.
    /// </summary>
    public static Vector3 GetPositionForText(Localization_TextObjectToggler textObjectToggler, DrawnObject relativeToObj,
        TextAppearLocationID appearLocation)
    {
        if (textObjectToggler.GetActiveTextGameObject() is not { } shown)
        {
            ErrorSink.Report("Found null text mesh object in TextObjectToggler in FloatingText::GetPositionForText()");
            return Vector3.One;
        }

        var (x, y, z) = (relativeToObj.X, relativeToObj.Y, relativeToObj.Z);
        if (relativeToObj.m_root is not { } root)
            return new Vector3(x, y, z);

        var around = Globals.GetTotalBounds(root);
        var half = Globals.GetTotalBounds(shown).Size / 2;
        return appearLocation switch
        {
            TextAppearLocationID.Left => new Vector3(around.Min.X - half.X, y, z),
            TextAppearLocationID.Right => new Vector3(around.Max.X + half.X, y, z),
            TextAppearLocationID.Above => new Vector3(x, around.Max.Y + half.Y, z),
            TextAppearLocationID.Below => new Vector3(x, around.Min.Y - half.Y, z),
            _ => new Vector3(x, y, z),
        };
    }

    /// <summary>
    /// Plain text prefers a TextRenderer on the object itself and falls back to a toggler; a key
    /// needs the toggler, which alone takes keys. False means that nothing was filled in and the
    /// caller has to destroy the object.
    /// </summary>
    private static bool TryFill(SceneObject textObj, string textOrLocKey, TextTypeID textType)
    {
        if (textType == TextTypeID.Text && textObj.Get<TextRenderer>() is { } label)
        {
            label.Text = textOrLocKey;
            return true;
        }

        if (textObj.FindBelow<Localization_TextObjectToggler>() is not { } toggler)
        {
            ErrorSink.Report(textType == TextTypeID.LocKey
                ? $"Could not get a Localization_TextObjectToggler component in FloatingText::Create(): {textOrLocKey}. It needs one."
                : $"There is neither a TextRenderer nor a Localization_TextObjectToggler to show a floating text: {textOrLocKey}");
            return false;
        }

        if (textType == TextTypeID.LocKey)
            toggler.SetText_ByLocKey(textOrLocKey);
        else
            toggler.SetText(textOrLocKey);
        return true;
    }
}
