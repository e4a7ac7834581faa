namespace Quillmere.Desktop; internal static class Program { private static void Main() => Console.WriteLine(SkiaSharp.SKTypeface.FromFamilyName("DejaVu Sans").FamilyName); }
