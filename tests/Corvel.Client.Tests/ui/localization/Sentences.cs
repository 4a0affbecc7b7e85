/*
 * Gives tests one sample sentence per language, and builds the font in which a reader of a given
 * language sees text. Tests ask FontOf for the font and then check that it has a face for each
 * sign in All. FontOf reads the game's own assets, so a World must be open and the type
 * LanguageConfiguration registered before it is called.
 */
namespace Corvel.Tests;

/// <summary>A sentence in each language that the game knows, and the font in which its readers see it.</summary>
static class Sentences
{
    /// <summary>
    /// The sentences are rich in accents and special letters, so that gaps in a font show. Those in
    /// Chinese and Japanese hold 骨, for which each of the three has its own face. A sentence added
    /// here must be drawable for each reader under test, not just its own.
    /// </summary>
    public static readonly IReadOnlyDictionary<CorvelLanguageCode, string> All = new Dictionary<CorvelLanguageCode, string>
    {
        [CorvelLanguageCode.en_US] = "The baker lights the lamp before the night comes in.",
        [CorvelLanguageCode.de_DE] = "Die Bäckerin zündet die Lampe an, ehe es draußen Nacht wird.",
        [CorvelLanguageCode.es_ES] = "¿Quién enciende la lámpara? ¡La panadera, mañana también!",
        [CorvelLanguageCode.fr_FR] = "La boulangère allume la lampe où l’œil n’espère plus rien.",
        [CorvelLanguageCode.it_IT] = "La fornaia accende la lampada perché la notte è già qui.",
        [CorvelLanguageCode.pt_PT] = "A padeira acende o lampião antes que a noite caia em nós.",
        [CorvelLanguageCode.pt_BR] = "A padeira já acendeu o lampião; ninguém dorme na rua, não.",
        [CorvelLanguageCode.ru_RU] = "Пекарь зажигает фонарь, пока не пришла ночь, и ждёт объезда.",
        [CorvelLanguageCode.fi_FI] = "Leipuri sytyttää lyhdyn ennen kuin yö ehtii sisään.",
        [CorvelLanguageCode.zh_CN] = "面包师在夜晚来临之前点亮了灯，骨头也暖了。",
        [CorvelLanguageCode.zh_TW] = "麵包師在夜晚來臨之前點亮了燈，骨頭也暖了。",
        [CorvelLanguageCode.ja_JP] = "パン屋は夜が来る前にランプを灯す。「骨まで温かい」と彼女は言った。",
        [CorvelLanguageCode.ko_KR] = "제빵사는 밤이 오기 전에 등불을 켭니다. 뼛속까지 따뜻해요.",
        [CorvelLanguageCode.es_419] = "La panadera enciende el farol y el barrio entero lo agradece.",
        [CorvelLanguageCode.th_TH] = "คนทำขนมปังจุดตะเกียงก่อนที่ค่ำคืนจะมาถึง น้ำยังอุ่นอยู่",
        [CorvelLanguageCode.tr_TR] = "Fırıncı, gece içeri girmeden önce lambayı yakar; ışığı söndürmeyiz.",
        [CorvelLanguageCode.pl_PL] = "Piekarka zapala lampę, zanim zajrzy tu noc. Żółć, gęś, jaźń.",
        [CorvelLanguageCode.sv_SE] = "Bagaren tänder lyktan innan natten hinner in på gården.",
    };

    /// <param name="language">The fonts are chosen as for a player who reads it.</param>
    public static FontAsset FontOf(CorvelLanguageCode language)
    {
        var configuration = Resources.Load<LanguageConfiguration>("fonts/LanguageConfiguration")!;
        // Copied because its fallbacks are replaced below, and the shared Reading font must not
        // change for others.
        var font = Fonts.Get("Reading").Copy();
        // The configuration names fallbacks by key only. Their order is kept.
        font.Fallbacks = configuration.GetFonts(language).Secondary.Fallbacks.ConvertAll(fallback => Fonts.Get(fallback.Key));
        return font;
    }
}
