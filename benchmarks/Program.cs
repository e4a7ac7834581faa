namespace Quillmere.Benchmarks; internal static class Program { private static void Main() => Console.WriteLine(); }
