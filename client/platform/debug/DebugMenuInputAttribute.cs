namespace Orlend.Sdk.DebugMenu;

/// <summary>
/// Puts a method into the menu of development builds: as a button, or as a form when it takes parameters. Static methods are
/// found by themselves, those of an object once it is bound to the menu.
/// </summary>
/// <param name="menuPath">The way through the menus, such as "Player/Give"; the last part is the title.</param>
/// <param name="menuOrder">Lower ones stand higher.</param>
[AttributeUsage(AttributeTargets.Method)]
public class DebugMenuInputAttribute(
    int menuOrder, string menuPath, PostDebugInteractionBehavior postInteractionBehavior = PostDebugInteractionBehavior.CloseMenuCompletely) : Attribute
{
    public int MenuOrder => menuOrder;

    public string MenuPath => menuPath;

    public PostDebugInteractionBehavior PostInteractionBehavior => postInteractionBehavior;

    /// <summary>The method's result is shown instead of a button.</summary>
    public bool IsLabel { get; protected init; }

    /// <summary>A method of the same class that gives the choices or the reach of a slider.</summary>
    public string ContentProviderFunctionName { get; protected init; } = "";

    /// <summary>A method of the same class that gets the filled in values and returns what is wrong with them, by their places.</summary>
    public string InputValidationFunctionName { get; init; } = "";

    /// <summary>Such as "#FF6666"; without one the button looks like all others.</summary>
    public string DebugEntryColorRgb { get; init; } = "DEFAULT";
}

/// <summary>Parameters of a type of their own are chosen from a map of values and their texts.</summary>
public sealed class DebugMenuDropdownAttribute : DebugMenuInputAttribute
{
    public DebugMenuDropdownAttribute(
        int menuOrder, string contentProviderFunctionName, string menuPath,
        PostDebugInteractionBehavior postInteractionBehavior = PostDebugInteractionBehavior.CloseMenuCompletely)
        : base(menuOrder, menuPath, postInteractionBehavior) => ContentProviderFunctionName = contentProviderFunctionName;
}

/// <summary>Shows what the method returns: a text, or several.</summary>
public sealed class DebugMenuLabelAttribute : DebugMenuInputAttribute
{
    public DebugMenuLabelAttribute(int menuOrder, string menuPath) : base(menuOrder, menuPath, PostDebugInteractionBehavior.None) => IsLabel = true;
}

/// <summary>Calls the method with the number that a slider was left at.</summary>
public sealed class DebugMenuSliderAttribute : DebugMenuInputAttribute
{
    public DebugMenuSliderAttribute(
        int menuOrder, string menuPath, string contentProviderFunctionName, PostDebugInteractionBehavior postInteractionBehavior = PostDebugInteractionBehavior.None)
        : base(menuOrder, menuPath, postInteractionBehavior) => ContentProviderFunctionName = contentProviderFunctionName;
}

/// <summary>What the menu does after an entry was used.</summary>
public enum PostDebugInteractionBehavior
{
    None = 0,

    /// <summary>Also when the task that the method returned has ended.</summary>
    UpdateMenu = 1,

    CloseCurrentMenu = 2,
    CloseMenuCompletely = 3,
}

/// <summary>The reach of a slider in the menu.</summary>
public readonly record struct DebugMenuSliderParameters(bool UseWholeNumbers, float MinValue, float MaxValue, float DefaultValue);
