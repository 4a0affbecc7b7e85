namespace Corvel.Engine;

using System.Numerics;
using System.Reflection;

/// <summary>Ties the tracks of a clip to the objects they move. Done once for each animator and clip; showing costs no memory.</summary>
sealed class ClipTarget
{
    readonly record struct Bound(ClipTrack Track, Action<float>? Number, Action<Color>? Color);

    readonly AnimationClip clip;
    readonly List<Bound> tracks = [];

    public ClipTarget(AnimationClip clip, SceneObject root)
    {
        this.clip = clip;
        foreach (var track in clip.Tracks)
        {
            try
            {
                tracks.Add(Bind(track, root));
            }
            catch (FormatException exception)
            {
                Log.Warning($"Clip \"{clip}\" on \"{root.Path}\": {exception.Message}");
            }
        }
    }

    public void Show(float time)
    {
        foreach (var (track, number, color) in tracks)
        {
            if (number is not null && track.Curve is { } curve) number(curve.At(time));
            else if (color is not null && track.Gradient is { } gradient) color(gradient.At(clip.Length > 0 ? time / clip.Length : 1));
        }
    }

    static Bound Bind(ClipTrack track, SceneObject root)
    {
        var target = track.Object.Length == 0 ? root : root.Find(track.Object) ?? throw new FormatException($"there is no object \"{track.Object}\"");
        var (name, part) = track.Setting.Split('.') is [var whole, var piece] ? (whole, piece) : (track.Setting, "");
        if (track.Component.Length == 0) return new(track, BindObject(target, name, part), null);
        var type = KnownTypes.Find(track.Component);
        var component = target.Components.FirstOrDefault(type.IsInstanceOfType) ?? throw new FormatException($"\"{target.Path}\" has no {track.Component}");
        var property = FindProperty(type, name) ?? throw new FormatException($"{track.Component} has no setting \"{name}\" that can move");
        if (property.PropertyType == typeof(Color) && part.Length == 0)
            return new(track, null, Setter<Color>(property, component));
        return new(track, BindNumber(property, component, part), null);
    }

    static Action<float> BindObject(SceneObject target, string name, string part) => (name, part) switch
    {
        ("position", _) when target.Get<Rectangle>() is { } rectangle => BindVector2(() => rectangle.AnchoredPosition, value => rectangle.AnchoredPosition = value, part),
        ("position", _) => BindVector3(() => target.LocalPosition, value => target.LocalPosition = value, part),
        ("scale", "") => value => target.LocalScale = new(value, value, target.LocalScale.Z),
        ("scale", _) => BindVector3(() => target.LocalScale, value => target.LocalScale = value, part),
        ("angle", "") => value => target.LocalAngle = value,
        ("active", "") => value => target.SetActive(value >= 0.5f),
        _ => throw new FormatException($"an object has no \"{name}\" that can move"),
    };

    static Action<float> BindNumber(PropertyInfo property, Component component, string part)
    {
        var type = property.PropertyType;
        if (type == typeof(Vector2))
            return BindVector2(Getter<Vector2>(property, component), Setter<Vector2>(property, component), part);
        if (type == typeof(Vector3))
            return BindVector3(Getter<Vector3>(property, component), Setter<Vector3>(property, component), part);
        if (type == typeof(Color))
            return BindColor(Getter<Color>(property, component), Setter<Color>(property, component), part);
        if (part.Length > 0) throw new FormatException($"{property.Name} has no part \"{part}\"");
        if (type == typeof(float)) return Setter<float>(property, component);
        if (type == typeof(bool) && Setter<bool>(property, component) is var setSwitch)
            return value => setSwitch(value >= 0.5f);
        if (type == typeof(int) && Setter<int>(property, component) is var setWhole)
            return value => setWhole((int)MathF.Round(value));
        throw new FormatException($"{property.Name} is a {type.Name} and cannot follow a curve");
    }

    static Action<float> BindVector2(Func<Vector2> get, Action<Vector2> set, string part) => part switch
    {
        "x" => value => set(get() with { X = value }),
        "y" => value => set(get() with { Y = value }),
        _ => throw new FormatException($"a curve moves the x or y of a vector, not its \"{part}\""),
    };

    static Action<float> BindVector3(Func<Vector3> get, Action<Vector3> set, string part) => part switch
    {
        "x" => value => set(get() with { X = value }),
        "y" => value => set(get() with { Y = value }),
        "z" => value => set(get() with { Z = value }),
        _ => throw new FormatException($"a curve moves the x, y or z of a vector, not its \"{part}\""),
    };

    static Action<float> BindColor(Func<Color> get, Action<Color> set, string part) => part switch
    {
        "R" => value => set(get() with { R = value }),
        "G" => value => set(get() with { G = value }),
        "B" => value => set(get() with { B = value }),
        "A" => value => set(get() with { A = value }),
        _ => throw new FormatException($"a colour has the parts R, G, B and A, not \"{part}\""),
    };

    static PropertyInfo? FindProperty(Type type, string name)
    {
        if (name.Length == 0) return null;
        var found = type.GetProperty(name) ?? type.GetProperty(char.ToUpperInvariant(name[0]) + name[1..]);
        return found is { GetMethod.IsPublic: true, SetMethod.IsPublic: true } ? found : null;
    }

    static Func<T> Getter<T>(PropertyInfo property, Component component) => property.GetMethod!.CreateDelegate<Func<T>>(component);

    static Action<T> Setter<T>(PropertyInfo property, Component component) => property.SetMethod!.CreateDelegate<Action<T>>(component);
}
