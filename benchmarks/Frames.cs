namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Numerics;

/// <summary>Draws a full battle screen as fast as it can: 35 gems, 12 figures, 500 particles and 60 texts that all move.</summary>
static class Frames
{
    const int Width = 1080, Height = 1920, WarmUp = 120, Measured = 600;
    const float Step = 1 / 60f;

    static readonly string[] Crafts = ["Ember", "Bramble", "Tide", "Dawn", "Dusk"];
    static readonly string[] Enemies = ["Bramblekin", "Ashwife", "Cinderling", "Drizzler", "Kilnback", "Mothling", "Spoutling", "SootCat", "Burrflinger", "Puddlejack", "StaticJack", "Sparkspitter"];

    public static int Run(string[] arguments)
    {
        using var world = new World();
        using var window = GameWindow.OpenUnseen(world, Width, Height);
        var moving = BuildBattle();
        var times = new double[Measured];
        long allocated = 0;
        for (var frame = -WarmUp; frame < Measured; frame++)
        {
            if (frame == 0) allocated = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            Move(moving, frame);
            Loop.Step(Step);
            if (frame >= 0) times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        var average = times.Average();
        Array.Sort(times);
        Console.WriteLine($"ms/frame: {average:0.0} (p99 {times[Measured * 99 / 100]:0.0})");
        Console.WriteLine($"bytes/frame: {allocated / Measured}");
        if (!window.IsAccelerated) Console.WriteLine("drawn without OpenGL");
        return 0;
    }

    static List<SceneObject> BuildBattle()
    {
        var moving = new List<SceneObject>();
        Show("places/MarketLane", new(0, 0), 1.22f, -10);
        for (var i = 0; i < 35; i++) moving.Add(Show($"gems/{Crafts[i % 5]}-Normal", new((i % 7 - 3) * 1.5f, 1.2f - i / 7 * 1.5f), .5f, 5));
        for (var i = 0; i < 12; i++)
        {
            var place = SceneObject.Create("Enemy");
            place.LocalPosition = new((i % 4 - 1.5f) * 2.6f, 6.8f - i / 4 * 1.9f, 0);
            place.LocalScale = new(.6f);
            place.Add<Figure>().Art = Resources.Load<FigureArt>($"enemies/{Enemies[i]}");
            moving.AddRange(place.Children);
        }
        for (var i = 0; i < 5; i++) AddSparks(new((i - 2) * 2, -4));
        AddTexts();
        return moving;
    }

    static SceneObject Show(string sprite, Vector2 position, float scale, int order)
    {
        var place = SceneObject.Create(sprite);
        place.LocalPosition = new(position, 0);
        place.LocalScale = new(scale);
        var renderer = place.Add<SpriteRenderer>();
        renderer.Sprite = Resources.Load<Sprite>(sprite) ?? throw new FileNotFoundException(sprite);
        renderer.SortingOrder = order;
        return place;
    }

    static void AddSparks(Vector2 position)
    {
        var place = SceneObject.Create("Sparks");
        place.LocalPosition = new(position, 0);
        var sparks = place.Add<ParticleSystem>();
        (sparks.IsLooping, sparks.Rate, sparks.MaxParticles) = (true, 100, 100);
        (sparks.Lifetime, sparks.StartSize, sparks.StartSpeed) = (new(1, 1.2f), new(.1f, .3f), new(1, 3));
        place.Add<ParticleRenderer>().SortingOrder = 20;
    }

    static void AddTexts()
    {
        var canvas = SceneObject.Create("Numbers");
        canvas.Add<Canvas>().SortingOrder = 30;
        for (var i = 0; i < 60; i++)
        {
            var place = SceneObject.Create("Number", canvas);
            var text = place.Add<Text>();
            (text.Font, text.Size, text.Value) = (Fonts.Get("Title"), 34, $"{i * 37}");
            text.Rectangle.AnchoredPosition = new((i % 6 - 2.5f) * 170, (i / 6 - 4.5f) * 180);
        }
    }

    static void Move(List<SceneObject> moving, int frame)
    {
        for (var i = 0; i < moving.Count; i++) moving[i].LocalAngle = MathF.Sin(frame * .05f + i) * 4;
    }
}
