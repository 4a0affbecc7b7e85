namespace Corvel.Battle;

/// <summary>The player picks no target after all; the ability stays charged.</summary>
public sealed class CancelManualTargetSelectionClientCommand : IClientCommand;
