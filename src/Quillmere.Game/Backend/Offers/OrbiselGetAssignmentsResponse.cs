/*
 * Mirrors the JSON that OrbiselAdapter reads for a successful call: a list of assignments, each
 * with its variant, the variables of its offer and perhaps an error.
 */
namespace Quillmere.Backend.Offers;

/// <summary>
/// Shared by the successful answer and OrbiselErrorResponse.
/// </summary>
public abstract class OrbiselBaseResponse;

/// <summary>The platform's answer: one record for each experiment.</summary>
public sealed class OrbiselGetAssignmentsResponse : OrbiselBaseResponse
{
    public List<OrbiselAssignmentsData>? Data;
}

public sealed class OrbiselAssignmentsData
{
    public string? Experiment;
    public string? Variant;
    public OrbiselAssignmentsVariables? Variables;
    public string? PayLoad;
    /// <summary>
    /// Concerns this experiment alone; a call that fails as a whole gives an OrbiselErrorResponse
    /// instead.
    /// </summary>
    public OrbiselAssignmentsError? Error;
}

public sealed class OrbiselAssignmentsError
{
    public string? Code;
    public string? Message;
}

/// <summary>The offer of a variant.</summary>
public sealed class OrbiselAssignmentsVariables
{
    public string? Id;
    public string? BundleId;
    public string? Name;
    public string? Description;
    public int Price;
    public float Savings;

    /// <summary>In seconds.</summary>
    public uint Duration;

    public string? Items;
    public string? ImageLink;
    public string? Currency;
    public string? OfferType;
    public bool IsOneTime;
    public string? Data;
}
