/*
 * Names the environment that requests carry, and accepts no other, case included.
 */
namespace Quillmere.Backend.Offers;

public static class OrbiselUtils
{
    public static string GetDefaultEnvironment() => "production";

    public static bool IsValidEnvironmentName(string? name) => name == GetDefaultEnvironment();
}
