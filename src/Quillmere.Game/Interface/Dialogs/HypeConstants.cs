/*
 * Supplies the title, description and button label of one announcement, plus the string constants
 * that go with it. Title and description come from the table here, whereas the button label comes
 * from the game's own localization.
 */
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>The announcement for chosen players. It brings its own texts, by language code; other languages get none.</summary>
public static class HypeConstants
{
    public const string HYPE_SEGMENT = "VIPER_USER";
    public const string HYPE_POPUP_SHOWN = "hypePopupShown";
    public const string HYPE_POPUP_MAX_SHOW_COUNT = "hypePopupMaxShowCount";

    /// <summary>The description repeats the title before the rest.</summary>
    private static readonly Dictionary<string, (string Title, string Message)> _texts = new()
    {
        ["en"] = ("You’ve been chosen!",
            "Within a few weeks, you’ll have a special feature only available to a few Devururozav. Stay tuned!"),
        ["fr"] = ("Vous faites partie des heureux élus\u00a0!",
            "D’ici quelques semaines, vous aurez une fonction spéciale réservée à quelques Devururozav. Restez à l’écoute\u00a0!"),
        ["de"] = ("Du wurdest auserwählt!",
            "In wenigen Wochen bekommst du eine besondere Funktion, die nur wenige Devururozav haben. Bleib dran!"),
        ["es"] = ("¡Te han elegido!", "En unas semanas tendrás una función especial solo para unos pocos Devururozav. ¡No te lo pierdas!"),
        ["ja"] = ("君は選ばれし者となった！", "数週間以内に、一部のDevururozavだけの特別な機能が使えるようになる。お楽しみに！"),
        ["ko"] = ("특별한 자격이 주어졌습니다!", "몇 주 안에 소수의 Devururozav만 쓸 수 있는 특별한 기능이 열립니다. 기대해 주세요!"),
        ["pt-BR"] = ("Você foi escolhido!", "Em algumas semanas, você terá um recurso especial só para alguns Devururozav. Fique de olho!"),
        ["ru"] = ("Поздравляем!",
            "Через несколько недель у вас появится особая функция, доступная лишь немногим Devururozav. Ждите новостей!"),
        ["it"] = ("Ti abbiamo scelto!",
            "Tra poche settimane avrai una funzione speciale riservata a pochi Devururozav. Continua a seguirci!"),
        ["zh-CN"] = ("您已被选中！", "几周之内，您将获得一项仅向少数Devururozav开放的特别功能。敬请期待！"),
        ["nl"] = ("Je bent uitgekozen!",
            "Binnen een paar weken krijg je een speciale functie die maar weinig Devururozav hebben. Tot snel!"),
        ["tr"] = ("Seçildin!", "Birkaç hafta içinde yalnızca birkaç Devururozav’a açık özel bir özelliğin olacak. Takipte kal!"),
    };

    /// <summary>
    /// Codes must match a key exactly, including case and region: "pt-BR" is found, "pt" and
    /// "en-US" are not. A miss gives an empty string, the same one that GetDesc gives, so title and
    /// description are present or absent together. A null code throws.
    /// </summary>
    public static string GetTitle(string langCode) => _texts.TryGetValue(langCode, out var text) ? text.Title : "";

    /// <summary>
    /// For "tr" this gives "Seçildin!", a space, and then the message, so showing it under the
    /// title shows the title twice.
    /// </summary>
    public static string GetDesc(string langCode) => _texts.TryGetValue(langCode, out var text) ? $"{text.Title} {text.Message}" : "";

    /// <summary>
    /// The language code is ignored: the label follows the language that ScriptLocalization uses,
    /// and is looked up even for a code that has no title.
    /// </summary>
    public static string GetConfirm(string langCode) => ScriptLocalization.Get("Script/Button_OkayExclaim");
}
