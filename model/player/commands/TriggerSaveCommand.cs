namespace Corvel.Model.Common;

/// <summary>Changes nothing, but like every command that may change something it has the player saved.</summary>
public sealed class TriggerSaveCommand : ModelCommand;
