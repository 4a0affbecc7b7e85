namespace Corvel.Engine;

/// <summary>Finds the views of all loaded scenes.</summary>
public static class Views
{
    /// <summary>In hierarchy order.</summary>
    public static List<View> All
    {
        get
        {
            var found = new List<View>();
            foreach (var root in World.Current.LookAtRoots()) Collect(root, found);
            return found;
        }
    }

    public static List<View> Visible => All.FindAll(view => view.IsVisible);

    /// <summary>The views of this category and name, hidden ones too.</summary>
    public static List<View> Find(string category, string name) => All.FindAll(view => view.Category == category && view.ViewName == name);

    /// <summary>Each change of the screen looks for some twenty of them, among all that the game has.</summary>
    static void Collect(SceneObject place, List<View> found)
    {
        if (!place.LeadsToViews) return;
        place.CollectOwn(found);
        foreach (var child in place.Children) Collect(child, found);
    }
}
