namespace Orlend.RuntimeInformation;

using System.Diagnostics.CodeAnalysis;

/// <summary>Answers services from the runtime settings of the build.</summary>
public sealed class RuntimeConfigurationProvider : IRuntimeConfigurationProvider
{
    public bool GetRuntimeVariable<T>(string variable, [MaybeNullWhen(false)] out T value) where T : IParsable<T> =>
        BuildConfiguration.Active.TryGetCustomRuntimeSetting(variable, out value);
}
