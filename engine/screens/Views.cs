namespace Corvel.Engine;

/// <summary>Finds the views of all loaded scenes.</summary>
public static class Views
{
    public static List<View> All => World.FindAll<View>(includeInactive: true);

    public static List<View> Visible => All.FindAll(view => view.IsVisible);

    /// <summary>The views of this category and name, hidden ones too.</summary>
    public static List<View> Find(string category, string name) => All.FindAll(view => view.Category == category && view.ViewName == name);
}
