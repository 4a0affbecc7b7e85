namespace Corvel.Gallery;

using Corvel.Engine;
using Corvel.UI;

/// <summary>Draws one template without a window, as it looks after some seconds.</summary>
static class Photographer
{
    public static int Take(string template, string picture, float seconds)
    {
        PictureLayers.Define();
        KnownTypes.Register(typeof(DataContext).Assembly);
        using var world = new World();
        using var stage = new Stage();
        world.Picture = stage;
        try
        {
            Show(Find(template));
        }
        catch (Exception error) when (error is TemplateException or IOException or InvalidDataException)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
        Loop.Step(0);
        for (var time = 0f; time < seconds; time += 1 / 60f) Loop.Step(1 / 60f);
        using var photograph = stage.Photograph();
        photograph.SavePng(picture);
        // The picture is taken; screens that miss the rest of the game may complain to themselves.
        Log.Sink = static (_, _, _) => { };
        return 0;
    }

    /// <summary>A part of the interface needs a canvas, and a view someone to show it.</summary>
    static void Show(SceneObject template)
    {
        var isInterface = template.Get<Rectangle>() is not null && template.Get<Canvas>() is null;
        var ground = isInterface ? SceneObject.Create("Ground") : null;
        ground?.Add<Canvas>();
        template.Copy(ground).Get<View>()?.Show(instant: true);
    }

    /// <summary>A template of the game by its address, or any file.</summary>
    static SceneObject Find(string template)
    {
        if (!File.Exists(template)) return Resources.Load<SceneObject>(template) ?? throw new FileNotFoundException($"There is no template \"{template}\".");
        Assets.Locators.Insert(0, new AssetFolder(Path.GetDirectoryName(Path.GetFullPath(template))!));
        Assets.ExceptionHandler = static (_, _) => { };
        var handle = Assets.LoadAsync<SceneObject>(Path.GetFileNameWithoutExtension(template));
        return handle.Result ?? throw handle.Error!;
    }
}
