namespace Corvel.Localization;

using System.Text;

/// <summary>
/// Replaces Thai marks by signs of a private range that stand where their neighbours leave room: lower, or further to the left.
/// </summary>
public static class ThaiFontAdjuster
{
    const char FirstTone = '\u0e48', FirstLowerVowel = '\u0e38';
    const char SaraAm = '\u0e33', SaraAa = '\u0e32', Nikhahit = '\u0e4d';
    const char ThoThan = '\u0e10', YoYing = '\u0e0d';

    const char ToneLeft = '\uf705', ToneLowered = '\uf70a', ToneLeftOverVowel = '\uf713';
    const char LowerVowelLowered = '\uf718', NikhahitLeft = '\uf711';
    const char ThoThanWithoutFoot = '\uf700', YoYingWithoutFoot = '\uf70f';

    [ThreadStatic] static StringBuilder? _adjusted;

    public static bool IsTop(char sign) => sign is >= '\u0e48' and <= '\u0e4c';

    public static bool IsLower(char sign) => sign is >= '\u0e38' and <= '\u0e3a';

    public static bool IsUpper(char sign) => sign is '\u0e31' or >= '\u0e34' and <= '\u0e37' or '\u0e47' or Nikhahit;

    public static bool IsBase(char sign) => sign is >= '\u0e01' and <= '\u0e30' or '\u0e40' or '\u0e41';

    public static bool IsBaseAsc(char sign) => sign is '\u0e1b' or '\u0e1d' or '\u0e1f' or '\u0e2c';

    public static bool IsBaseDesc(char sign) => sign is '\u0e0e' or '\u0e0f';

    public static string Adjust(string text)
    {
        var adjusted = (_adjusted ??= new()).Clear();
        adjusted.EnsureCapacity(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            var sign = text[i];
            var before = i > 0 ? text[i - 1] : '\0';
            var after = i + 1 < text.Length ? text[i + 1] : '\0';
            if (i > 0 && IsTop(sign))
            {
                if (AppendTone(adjusted, text, i)) i++;
            }
            else if (IsUpper(sign) && IsBaseAsc(before)) adjusted.Append(MoveLeft(sign));
            else if (IsLower(sign) && IsBaseDesc(before)) adjusted.Append(Moved(sign, FirstLowerVowel, LowerVowelLowered));
            else if (sign == ThoThan && IsLower(after)) adjusted.Append(ThoThanWithoutFoot);
            else if (sign == YoYing && IsLower(after)) adjusted.Append(YoYingWithoutFoot);
            else adjusted.Append(sign);
        }
        return adjusted.ToString();
    }

    /// <summary>True when the sign after the tone mark was written, too.</summary>
    static bool AppendTone(StringBuilder adjusted, string text, int i)
    {
        var tone = text[i];
        var carrier = i >= 2 && IsLower(text[i - 1]) ? text[i - 2] : text[i - 1];
        if (IsBase(carrier))
        {
            var followed = i + 1 < text.Length && text[i + 1] is SaraAm or Nikhahit;
            if (followed && IsBaseAsc(carrier))
            {
                adjusted.Append(NikhahitLeft).Append(Moved(tone, FirstTone, ToneLeftOverVowel));
                if (text[i + 1] == SaraAm) adjusted.Append(SaraAa);
                return true;
            }
            if (!followed) tone = Moved(tone, FirstTone, IsBaseAsc(carrier) ? ToneLeft : ToneLowered);
        }
        else if (i >= 2 && IsUpper(text[i - 1]) && IsBaseAsc(text[i - 2])) tone = Moved(tone, FirstTone, ToneLeftOverVowel);
        adjusted.Append(tone);
        return false;
    }

    static char Moved(char sign, char first, char firstTarget) => (char)(sign - first + firstTarget);

    static char MoveLeft(char upper) => upper switch
    {
        '\u0e31' => '\uf710',
        '\u0e47' => '\uf712',
        Nikhahit => NikhahitLeft,
        _ => Moved(upper, '\u0e34', '\uf701'),
    };
}
