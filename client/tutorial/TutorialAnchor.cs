namespace Corvel.Tutorial;

/// <summary>Marks a place on a screen, for the tutorial to point at.</summary>
public sealed class TutorialAnchor : Component
{
    readonly List<SceneObject> _shown = [];

    public string AnchorId { get; set; } = "";

    /// <summary>The first one that is seen.</summary>
    public static TutorialAnchor? Find(string id) => FindAll(id).FirstOrDefault();

    /// <summary>Those that are seen.</summary>
    public static IReadOnlyList<TutorialAnchor> FindAll(string id) => World.FindAll<TutorialAnchor>().FindAll(anchor => anchor.AnchorId == id);

    /// <summary>It has its place, though the player may be looking at another tab.</summary>
    public static bool Exists(string id) => World.FindAll<TutorialAnchor>(includeInactive: true).Exists(anchor => anchor.AnchorId == id);

    /// <summary>The one that was pointed at, though its screen may be hidden now.</summary>
    public static TutorialAnchor? FindPointedAt(string id) => World.FindAll<TutorialAnchor>(includeInactive: true).Find(anchor => anchor.AnchorId == id && anchor._shown is not []);

    /// <summary>Puts a hand or a light there, until <see cref="Clear"/>.</summary>
    public async Task<SceneObject> ShowAsync(string asset, IAddressableResourceService resources)
    {
        var made = await resources.InstantiateAsync($"Tutorial/{asset}", Owner, CancellationToken.None) ?? throw new InvalidOperationException($"There is no tutorial asset {asset}");
        _shown.Add(made);
        return made;
    }

    public void TakeBack(SceneObject made)
    {
        _shown.Remove(made);
        made.Destroy();
    }

    public void Clear()
    {
        foreach (var made in _shown) made.Destroy();
        _shown.Clear();
    }
}
