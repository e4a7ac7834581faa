namespace Quillmere.Benchmarks;

/// <summary>One line of the result.</summary>
internal sealed record Figure(string Name, string Unit, double Limit, Func<double> Measure)
{
    public bool IsCalled(string part) => Name.Contains(part, StringComparison.OrdinalIgnoreCase);
}
