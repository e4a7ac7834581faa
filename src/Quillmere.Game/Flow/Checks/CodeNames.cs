using System.Linq;
using System.Reflection;
using Quillmere.Boards;
using Quillmere.Engine.Content;

namespace Quillmere.Flow;

/// <summary>
/// For the content check: finds the terms, templates, pictures and sounds that the game's own code names, since no file does.
/// A name is a constant of <see cref="PrefabDB"/> that is used, a text that begins like a term, or a text that is handed to a parameter
/// with a <see cref="NamesAttribute"/>, be it through other methods.
/// </summary>
internal static class CodeNames
{
    private const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    private static readonly Lazy<Code> _game = new(static () => new Code(typeof(CodeNames).Assembly.GetTypes()));

    public static void Check(ContentCheck check) => Check(check, _game.Value);

    internal static void Check(ContentCheck check, params Type[] types) => Check(check, new Code(types));

    private static void Check(ContentCheck check, Code code)
    {
        var areas = check.Content.Texts.Terms.Where(static term => term.Contains('/', StringComparison.Ordinal))
            // Maps begin so too.
            .Select(static term => term[..(term.IndexOf('/', StringComparison.Ordinal) + 1)]).Except(["Levels/"]).ToList();
        var terms = code.Texts.Where(text => IsTerm(text, areas)).Select(static term => (Kind: ContentKind.Texts, Name: term));
        foreach (var (kind, name) in code.Names.Union(terms))
            if (!check.Content.Knows(kind, name))
                check.Add(kind, name, "The code names it, but it is missing.");
    }

    /// <summary>A text that ends in an underscore is only the beginning of a term.</summary>
    private static bool IsTerm(string text, List<string> areas) =>
        areas.Exists(area => text.Length > area.Length && text.StartsWith(area, StringComparison.Ordinal))
        && !text.EndsWith('_') && !text.Contains('{', StringComparison.Ordinal);

    private sealed class Code
    {
        /// <summary>The parameters that take a name, by their method and their place among its arguments.</summary>
        private readonly Dictionary<(Module, int Token, int Place), ContentKind> _takers = [];

        public Code(Type[] types)
        {
            var bodies = types.SelectMany(static type => type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
                .Select(static method => new MethodCode(method)).ToList();
            Texts = [.. bodies.SelectMany(static body => body.Texts)];
            for (var known = -1; known != _takers.Count;)
            {
                known = _takers.Count;
                foreach (var body in bodies)
                    Follow(body);
            }

            var templates = types.Where(static type => type == typeof(PrefabDB)).SelectMany(static type => type.GetFields(Declared))
                .Where(static field => field.IsLiteral).Select(static field => field.GetRawConstantValue()).OfType<string>();
            foreach (var name in templates.Where(name => Texts.Contains(name) && !name.EndsWith('_')))
                Names.Add((ContentKind.Templates, name));
        }

        public HashSet<string> Texts { get; }

        public HashSet<(ContentKind Kind, string Name)> Names { get; } = [];

        private void Follow(MethodCode body)
        {
            foreach (var (callee, place, argument) in body.Arguments)
            {
                if (KindTakenBy(callee, place) is not { } kind)
                    continue;
                if (argument is string { Length: > 0 } name)
                    Names.Add((kind, name));
                else if (argument is int own)
                    _takers.TryAdd((body.Method.Module, body.Method.MetadataToken, own), kind);
            }
        }

        private ContentKind? KindTakenBy(MethodBase method, int place) =>
            _takers.TryGetValue((method.Module, method.MetadataToken, place), out var kind)
                ? kind
                : method.GetParameters()[place].GetCustomAttribute<NamesAttribute>()?.Kind;
    }
}
