namespace Corvel;

/// <summary>Makes the components that belong to a session and no scene.</summary>
static class Lasting
{
    /// <summary>On an object of its own. There is one for each class: a second one replaces the first.</summary>
    public static T Create<T>() where T : Component, new()
    {
        World.Find<T>(includeInactive: true)?.Owner.DestroyNow();
        var place = SceneObject.Create(typeof(T).Name);
        place.SurviveSceneLoads();
        return place.Add<T>();
    }
}
