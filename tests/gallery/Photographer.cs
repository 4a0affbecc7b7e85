namespace Corvel.Gallery;

using Corvel.Engine;

/// <summary>Draws one template without a window, as it looks after some seconds.</summary>
static class Photographer
{
    static readonly Lazy<IReadOnlyDictionary<string, string>> Texts = new(() => ShippedContent.GetTexts(ShippedContent.Load()));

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
        Log.Written -= Log.WriteToConsole;
        return 0;
    }

    /// <summary>A part of the interface needs a canvas, and a view someone to show it.</summary>
    static void Show(SceneObject template)
    {
        var isInterface = template.Get<Rectangle>() is not null && template.Get<Canvas>() is null;
        var ground = isInterface ? SceneObject.Create("Ground") : null;
        ground?.Add<Canvas>();
        var copy = template.Copy(ground);
        ShowTexts(copy);
        copy.Get<View>()?.Show(instant: true);
        foreach (var list in copy.AllInChildren<CorvelRepeaterBinding>()) ShowRows(list);
    }

    /// <summary>Rows as the template has them, since there is nothing to fill them with.</summary>
    static void ShowRows(CorvelRepeaterBinding binding)
    {
        var list = binding.Get<CorvelScrollList>()!;
        list.CorvelScrollListProvider = new Samples(list.Config.Columns * 12);
        list.Initialize(binding.ItemTemplate!, shouldResetScroll: true);
    }

    sealed record Samples(int ItemCount) : CorvelScrollListProvider
    {
        public void SetupChildAt(int index, Rectangle item) => ShowTexts(item.Owner);
    }

    /// <summary>Texts of the game by their keys; those that wait for a value keep the sample of the template.</summary>
    static void ShowTexts(SceneObject root)
    {
        foreach (var timer in root.AllInChildren<TimerBinding>(includeInactive: true))
            if (Texts.Value.TryGetValue(timer.TextKey, out var words))
                timer.Get<Text>()!.Value = string.Format(words, "7 h 12 min");
        foreach (var binding in root.AllInChildren<LocalizationTextBinding>(includeInactive: true))
        {
            if (binding.UseKeyAsPattern || binding.UseLocalizationFormatInput) continue;
            if (binding.Get<Text>() is { } text && Texts.Value.TryGetValue(binding.LocalizableFieldKey, out var words))
                text.Value = words;
        }
    }

    /// <summary>A template of the game by its address, or any file.</summary>
    static SceneObject Find(string template)
    {
        if (!File.Exists(template))
            return Resources.Load<SceneObject>(template) ?? throw new FileNotFoundException($"There is no template \"{template}\".");
        Assets.Locators.Insert(0, new AssetFolder(Path.GetDirectoryName(Path.GetFullPath(template))!));
        Assets.ExceptionHandler = static (_, _) => { };
        var handle = Assets.LoadAsync<SceneObject>(Path.GetFileNameWithoutExtension(template));
        return handle.Result ?? throw handle.Error!;
    }
}
