namespace Orlend.Sdk.ModelFramework;

/// <summary>What a shared command sees while it runs.</summary>
public sealed class SharedCommandContext;
