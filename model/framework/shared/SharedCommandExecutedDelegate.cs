namespace Orlend.Sdk.ModelFramework;

/// <summary>Called after a shared command was executed on a shared model.</summary>
public delegate void SharedCommandExecutedDelegate(Guid senderId, ISharedCommand sharedCommand);
