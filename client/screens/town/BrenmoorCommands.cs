namespace Corvel.UI.Brenmoor;

/// <summary>Leaves a place of the town for its square.</summary>
public sealed record OpenBrenmoorMapClientCommand : IClientCommand;

/// <summary>Goes through the gate, if it is open.</summary>
public sealed record OpenPortalClientCommand : IClientCommand;
