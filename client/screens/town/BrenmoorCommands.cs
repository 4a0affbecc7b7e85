namespace Corvel.UI.Brenmoor;

/// <summary>Leaves a place of the town for its square.</summary>
public sealed record OpenBrenmoorMapClientCommand : IClientCommand;
