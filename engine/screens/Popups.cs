namespace Corvel.Engine;

/// <summary>Makes popups by name and knows those that are open.</summary>
public static class Popups
{
    const string Category = "Popup", Folder = "popups/", RootName = "Popups";

    /// <summary>Every popup that is seen now, the oldest first.</summary>
    public static List<Popup> Visible => [.. Views.All.OfType<Popup>().Where(static popup => popup.Owner.ActiveInTree && !popup.IsHidden)];

    /// <summary>Every popup that is installed with the game.</summary>
    public static List<string> Names => Directory.Exists(Path.Combine(AppInfo.PackagedPath, Folder))
        ? [.. Directory.EnumerateFiles(Path.Combine(AppInfo.PackagedPath, Folder), "*.xml").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)]
        : [];

    /// <summary>Makes the popup from the template "popups/name", hidden at first.</summary>
    /// <exception cref="InvalidOperationException">The template is no popup.</exception>
    public static async Task<Popup> CreateAsync(string name)
    {
        var handle = Assets.LoadAsync<SceneObject>(Folder + name);
        try
        {
            var template = (SceneObject)await handle.Task;
            var made = template.Copy(Root);
            if (made.Get<Popup>() is not { } popup)
            {
                made.DestroyNow();
                throw new InvalidOperationException($"The template \"{Folder}{name}\" has no Popup on its first object.");
            }
            (popup.Category, popup.ViewName) = (Category, name);
            return popup;
        }
        finally
        {
            handle.Release();
        }
    }

    /// <summary>The canvas above all screens, which outlives them.</summary>
    static SceneObject Root
    {
        get
        {
            foreach (var canvas in World.FindAll<Canvas>())
                if (canvas.Owner.Name == RootName && canvas.Owner.Parent is null) return canvas.Owner;
            var root = SceneObject.Create(RootName);
            root.Add<Canvas>().SortingLayer = "Overlay";
            root.SurviveSceneLoads();
            return root;
        }
    }
}
