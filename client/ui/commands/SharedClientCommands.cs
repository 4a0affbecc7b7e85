namespace Corvel.UI;

/// <summary>One step back within a screen.</summary>
public sealed class BackClientCommand : IClientCommand;

/// <summary>Yes, in answer to what a popup asks.</summary>
public sealed class ConfirmationClientCommand : IClientCommand;

public sealed class OpenTooltipClientCommand : IClientCommand;

public sealed class CloseTooltipClientCommand : IClientCommand;

/// <summary>The next lines of a conversation.</summary>
public sealed class ProgressDialogClientCommand : IClientCommand;

public sealed class SkipDialogClientCommand : IClientCommand;
