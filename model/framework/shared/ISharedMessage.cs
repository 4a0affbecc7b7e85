namespace Orlend.Sdk.ModelFramework;

/// <summary>Marks the records that shared commands publish on broker channels.</summary>
public interface ISharedMessage;
