namespace Corvel.UI;

using System.Numerics;

/// <summary>Moves a figure of the world until its head is seen at a point of the interface, however tall it is.</summary>
public static class CharacterCanvasOffset
{
    const string Head = "head";

    /// <summary>A frame later, when a figure that has just come stands in its place. Nobody sees it before.</summary>
    public static async Task ApplyCharacterOffsetSeqAsync(SceneObject figure, string canvasName, Vector2 referenceCanvasPosition)
    {
        figure.SetActive(false);
        await Loop.NextFrame();
        ApplyCharacterOffset(figure, canvasName, referenceCanvasPosition);
    }

    /// <param name="referenceCanvasPosition">As the rectangle of the canvas sees it.</param>
    public static void ApplyCharacterOffset(SceneObject figure, string canvasName, Vector2 referenceCanvasPosition)
    {
        if (FindHead(figure) is not { } head)
            Log.Warning($"{figure.Name} has no head, and stays where it is.");
        else if (World.FindObject(canvasName)?.Get<Canvas>() is not { } canvas)
        {
            Log.Warning($"There is no canvas called {canvasName}. {figure.Name} stays hidden.");
            return;
        }
        else
        {
            var seen = canvas.ToScreen(Vector3.Transform(new(referenceCanvasPosition, 0), canvas.Owner.WorldMatrix));
            var place = Camera.Main!.ScreenToWorld(new(seen, 0));
            figure.WorldPosition += new Vector3(place.X - head.WorldPosition.X, place.Y - head.WorldPosition.Y, 0);
        }
        figure.SetActive(true);
    }

    static SceneObject? FindHead(SceneObject part) => part.Name == Head ? part : part.Children.Select(FindHead).FirstOrDefault(head => head is not null);
}
