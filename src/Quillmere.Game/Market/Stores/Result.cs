/*
 * Carries the outcome of a plug-in call, with optional data in the generic form, and turns it into
 * one line of text for reading, leaving out parts that are null or empty.
 */
using System.Collections;
using System.Linq;

namespace Quillmere.Market.Stores;

/// <summary>How a call to a store's plug-in ended.</summary>
public class Result
{
    public bool IsSuccessful;
    public string? Message;
    public string? StackTrace;

    public override string ToString() => $"IsSuccessful: {IsSuccessful}{Part("message", Message)}{Part("stackTrace", StackTrace)}";

    private static string Part(string name, string? text) => string.IsNullOrEmpty(text) ? "" : $", {name}: {text}";
}

public sealed class Result<T> : Result
{
    public T? Data;

    /// <summary>
    /// The switch binds tighter than the plus, so it looks at Data alone. A list of 1 and 2 puts
    /// each element on a line of its own; a Result&lt;int&gt; left unset still prints 0.
    /// </summary>
    public override string ToString() => base.ToString() + Data switch
    {
        null => "",
        IList list => $", data: [ {string.Concat(list.Cast<object>().Select(static element => $"{element}\n"))}]",
        _ => $", data: [ {Data}]",
    };
}
