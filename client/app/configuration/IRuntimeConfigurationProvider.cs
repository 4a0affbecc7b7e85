namespace Orlend.RuntimeInformation;

using System.Diagnostics.CodeAnalysis;

/// <summary>Settings that are fixed while the game runs.</summary>
public interface IRuntimeConfigurationProvider
{
    bool GetRuntimeVariable<T>(string variable, [MaybeNullWhen(false)] out T value) where T : IParsable<T>;
}
