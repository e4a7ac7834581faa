using Quillmere.Services.Contexts;
using Quillmere.Services.Logging;

namespace Quillmere.Analytics;

/// <summary>Base of what forwards events to one analytics back-end: reads its settings from the context of the service.</summary>
public abstract class AbstractAnalyticsAdapter
{
    protected LogWriter Logger => HWLogger.GetLogWriter(GetType());

    /// <summary>Leaves the variable as it is when the setting is missing and not required.</summary>
    /// <returns>False when the adapter can't work with what the context holds.</returns>
    protected bool SetConfigFromContext<T>(ref T? configVar, string contextKey, ConfigOptions options)
    {
        var context = Context.GetInstance();
        if (!context.ContainsData(AnalyticsServiceConsts.CONTEXT, contextKey))
        {
            if (!options.HasFlag(ConfigOptions.Required))
                return true;

            Logger.Critical($"The context does not contain mandotary property '{contextKey}'. Analytics Service will not be initialized.");
            return false;
        }

        if (context.GetData(AnalyticsServiceConsts.CONTEXT, contextKey) is T value)
        {
            configVar = value;
            return true;
        }

        if (options.HasFlag(ConfigOptions.Nullable))
        {
            configVar = default;
            return true;
        }

        Logger.Critical($"The context does not contain a valid {contextKey}. It should be type of {typeof(T)}.");
        return false;
    }
}
