namespace Orlend.Sdk.DebugMenu;

/// <summary>
/// Brings the menu in which the method stands to the top while a developer has chosen this profile. On a method with
/// <see cref="DebugMenuQuickAccessAttribute"/> it gives the profile those shortcuts.
/// </summary>
/// <param name="orderNumber">Lower ones stand higher.</param>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true, Inherited = false)]
public sealed class IncludeInProfileAttribute(string profileName, int orderNumber = 0) : Attribute
{
    public string ProfileName => profileName;

    public int Order => orderNumber;
}

/// <summary>Marks a method that takes nothing and returns shortcuts, as <see cref="DebugMenuQuickAccessEntry"/>[].</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DebugMenuQuickAccessAttribute : Attribute;

/// <summary>A small button that leads to a menu of the first page from everywhere.</summary>
/// <param name="Label">The title of that menu.</param>
/// <param name="Abbreviation">What stands on the button.</param>
/// <param name="Priority">Lower ones stand further left.</param>
public readonly record struct DebugMenuQuickAccessEntry(string Label, string Abbreviation, string ButtonColorRgb = "", int Priority = int.MaxValue);
