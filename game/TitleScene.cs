namespace Corvel.Game;

using Corvel.Engine;

/// <summary>What the player sees first.</summary>
static class TitleScene
{
    public static SceneObject Open() => Resources.Load<SceneObject>("ui/Title")!.Copy();
}
