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
    /// <param name="autoCloseMenu">False: the menu stays, and shows what has changed.</param>
    public DebugMenuInputAttribute(int menuOrder, string menuPath, bool autoCloseMenu)
        : this(menuOrder, menuPath, autoCloseMenu ? PostDebugInteractionBehavior.CloseMenuCompletely : PostDebugInteractionBehavior.UpdateMenu)
    {
    }

    public int MenuOrder => menuOrder;

    public string MenuPath => menuPath;

    public PostDebugInteractionBehavior PostInteractionBehavior => postInteractionBehavior;

    /// <summary>The method's result is shown instead of a button.</summary>
    public bool IsLabel { get; protected init; }

    /// <summary>A method of the same class that gives the choices or the reach of a slider.</summary>
    public string ContentProviderFunctionName { get; protected init; } = "";

    /// <summary>A method of the same class that gets the filled in values and returns what is wrong with them, by their places.</summary>
    public string InputValidationFunctionName { get; init; } = "";

    /// <summary>One of <see cref="DebugMenuItemColor"/>, or any other such as "#B04A4A".</summary>
    public string DebugEntryColorRgb { get; init; } = DebugMenuItemColor.Default;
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

/// <summary>Colours for buttons of the menu.</summary>
public static class DebugMenuItemColor
{
    public const string Red = "#FF0000";
    public const string Blue = "#0000FF";
    public const string Yellow = "#E3B700";
    public const string Green = "#00FF00";
    public const string LightRed = "#FF6666";
    public const string LightBlue = "#66B2FF";
    public const string LightYellow = "#FFFF66";
    public const string LightGreen = "#66FF66";
    public const string White = "#FFFFFF";
    public const string LightGray = "#C0C0C0";

    /// <summary>The button looks like all others.</summary>
    public const string Default = "DEFAULT";
}
