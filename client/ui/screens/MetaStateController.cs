namespace Corvel.UI;

/// <summary>The ground on which the home screens stand.</summary>
public sealed class MetaStateController : CorvelViewControllerBase;
