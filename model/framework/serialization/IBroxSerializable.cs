namespace Orlend.Sdk.ModelFramework;

/// <summary>Lets a type travel under its own name although it is neither a model nor a command.</summary>
public interface IBroxSerializable;
