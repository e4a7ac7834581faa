/*
 * Gathers debug settings in one current instance, along with attributes that can describe a
 * property to whatever shows it. The attributes just carry values; nothing here enforces a range
 * or a step.
 */
using System.ComponentModel;
using Quillmere.Backend.RemoteConfig;

namespace Quillmere.DevTools;

/// <summary>What a panel of debug options offers; the attributes say how it shows one.</summary>
public sealed class SROptions : INotifyPropertyChanged
{
    public event PropertyChangedEventHandler? PropertyChanged;

    /// <summary>
    /// Reset puts a new instance here, so a kept reference, and handlers added to it, stay with the
    /// old one.
    /// </summary>
    public static SROptions Current { get; private set; } = new();

    public int StarIncrease { get; set; }

    public string ItemId { get; set; } = "";

    public bool CompleteIAPTransactions
    {
        // Kept in the app's configuration and not in this object, so Reset leaves it as it is.
        get => EmberfoldAppConfig.COMPLETE_TRANSACTIONS;
        set => EmberfoldAppConfig.COMPLETE_TRANSACTIONS = value;
    }

    /// <summary>
    /// The setters above don't call this; whoever changes a value must raise it.
    /// </summary>
    public void OnPropertyChanged(string propertyName) => PropertyChanged?.Invoke(this, new PropertyChangedEventArgs(propertyName));

    internal static void Reset() => Current = new();

    [AttributeUsage(AttributeTargets.Property)]
    public sealed class NumberRangeAttribute(double min, double max) : Attribute
    {
        public double Min => min;

        public double Max => max;
    }

    [AttributeUsage(AttributeTargets.Property)]
    public sealed class IncrementAttribute(double increment) : Attribute
    {
        public double Increment => increment;
    }

    [AttributeUsage(AttributeTargets.Property)]
    public sealed class SortAttribute(int sortPriority) : Attribute
    {
        public int SortPriority => sortPriority;
    }

    [AttributeUsage(AttributeTargets.Property)]
    public sealed class DisplayNameAttribute(string name) : Attribute
    {
        public string Name => name;
    }
}
