namespace Corvel.UI;

/// <summary>Marks a button that does not shine: nobody presses it for the reward. See <see cref="FirstLook"/>.</summary>
public sealed class PlainButton : Component;
