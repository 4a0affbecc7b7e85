namespace Corvel.Engine;

using System.Globalization;
using System.Numerics;

/// <summary>Reads and writes the values that a template holds as one text, such as "0.5 1" or "#FFCC00".</summary>
static class ValueTexts
{
    static readonly CultureInfo Culture = CultureInfo.InvariantCulture;

    static readonly Dictionary<Type, (Func<string, object> Read, Func<object, string> Write, string Form)> Kinds = new()
    {
        [typeof(string)] = (text => text, value => (string)value, "a text"),
        [typeof(bool)] = (text => bool.Parse(text), value => (bool)value ? "true" : "false", "true or false"),
        [typeof(int)] = (text => int.Parse(text, NumberStyles.AllowLeadingSign, Culture), Plain, "a whole number"),
        [typeof(long)] = (text => long.Parse(text, NumberStyles.AllowLeadingSign, Culture), Plain, "a whole number"),
        [typeof(float)] = (text => Number(text), Plain, "a number"),
        [typeof(double)] = (text => double.Parse(text, NumberStyles.Float, Culture), Plain, "a number"),
        [typeof(Vector2)] = (text => Numbers(text, 2) is var n ? new Vector2(n[0], n[1]) : default, value => Join((Vector2)value), "two numbers"),
        [typeof(Vector3)] = (text => ReadVector3(text), value => Join((Vector3)value), "two or three numbers"),
        [typeof(Vector4)] = (text => new Vector4(Numbers(text, 4)), value => Join((Vector4)value), "four numbers"),
        [typeof(Color)] = (text => ReadColor(text), value => Write((Color)value), "a colour such as #FFCC00"),
        [typeof(Rect)] = (text => Numbers(text, 4) is var n ? new Rect(n[0], n[1], n[2], n[3]) : default,
            value => value is Rect r ? Join(r.X, r.Y, r.Width, r.Height) : "", "four numbers: x y width height"),
        [typeof(Padding)] = (text => ReadPadding(text), value => value is Padding p ? Join(p.Left, p.Right, p.Top, p.Bottom) : "",
            "one number, or four: left right top bottom"),
        [typeof(Curve)] = (text => ReadCurve(text), value => Write((Curve)value), "keys such as 0:0 1:1, or 0:0:2:2 with slopes"),
        [typeof(Gradient)] = (text => ReadGradient(text), value => Write((Gradient)value), "keys such as 0:#FFFFFF 1:#FFCC00"),
    };

    public static bool IsKnown(Type type) => Kinds.ContainsKey(Bare(type)) || Bare(type).IsEnum;

    /// <exception cref="FormatException">The text does not have the form that the type asks for; the message says which.</exception>
    public static object Read(Type type, string text)
    {
        type = Bare(type);
        if (type.IsEnum) return ReadEnum(type, text);
        var kind = Kinds[type];
        try
        {
            return kind.Read(text);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            throw new FormatException($"\"{text}\" is not {kind.Form}");
        }
    }

    public static string Write(object value) => value is Enum ? value.ToString()! : Kinds[value.GetType()].Write(value);

    static Type Bare(Type type) => Nullable.GetUnderlyingType(type) ?? type;

    static object ReadEnum(Type type, string text)
    {
        // Numbers are refused: a name still means the same after a new one is put between.
        if (text.Length > 0 && !char.IsAsciiDigit(text[0]) && text[0] != '-' && Enum.TryParse(type, text, ignoreCase: true, out var value))
            return value;
        throw new FormatException($"\"{text}\" is none of {string.Join(", ", Enum.GetNames(type))}");
    }

    static float Number(string text)
    {
        var value = float.Parse(text, NumberStyles.Float, Culture);
        return float.IsNaN(value) ? throw new FormatException() : value;
    }

    static string Plain(object value) => Convert.ToString(value, Culture)!;

    static float[] Numbers(string text, int count)
    {
        var parts = Split(text);
        return parts.Length == count ? [.. parts.Select(Number)] : throw new FormatException();
    }

    static string[] Split(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static string Join(params ReadOnlySpan<float> numbers)
    {
        var parts = new string[numbers.Length];
        for (var i = 0; i < parts.Length; i++) parts[i] = numbers[i].ToString(Culture);
        return string.Join(' ', parts);
    }

    static string Join(Vector2 v) => Join(v.X, v.Y);
    static string Join(Vector3 v) => v.Z == 0 ? Join(v.X, v.Y) : Join(v.X, v.Y, v.Z);
    static string Join(Vector4 v) => Join(v.X, v.Y, v.Z, v.W);

    static Vector3 ReadVector3(string text) => Split(text).Length == 2
        ? new Vector3((Vector2)Read(typeof(Vector2), text), 0)
        : new Vector3(Numbers(text, 3));

    static Padding ReadPadding(string text)
    {
        if (Split(text).Length == 1) return Number(text) is var all ? new(all, all, all, all) : default;
        var n = Numbers(text, 4);
        return new(n[0], n[1], n[2], n[3]);
    }

    static Color ReadColor(string text) => Color.TryParse(text, out var color) ? color : throw new FormatException();

    static string Write(Color color)
    {
        static int Byte(float channel) => (int)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
        var alpha = Byte(color.A);
        return $"#{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}{(alpha == 255 ? "" : alpha.ToString("X2", Culture))}";
    }

    static Curve ReadCurve(string text)
    {
        var keys = Split(text).Select(key => key.Split(':').Select(Number).ToArray()).ToList();
        if (keys.All(key => key.Length == 2)) return Curve.Through([.. keys.Select(key => (key[0], key[1]))]);
        return new(keys.Select(key => key.Length == 4 ? new CurveKey(key[0], key[1], key[2], key[3]) : throw new FormatException()));
    }

    static string Write(Curve curve) =>
        string.Join(' ', curve.Keys.Select(key => Join(key.Time, key.Value, key.InSlope, key.OutSlope).Replace(' ', ':')));

    static Gradient ReadGradient(string text) => new(Split(text).Select(key =>
    {
        var parts = key.Split(':');
        return parts.Length == 2 ? new GradientKey(Number(parts[0]), ReadColor(parts[1])) : throw new FormatException();
    }));

    static string Write(Gradient gradient) => string.Join(' ', gradient.Keys.Select(key => $"{key.Time.ToString(Culture)}:{Write(key.Color)}"));
}
