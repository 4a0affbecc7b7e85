namespace Corvel.UI;

/// <summary>The bar of the five places at the foot of the home screens.</summary>
public sealed class BottomViewController : CorvelViewControllerBase;
