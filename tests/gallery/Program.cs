/*
 * Picks one job from the command line and returns its result as the exit code. The first word
 * names the job, and the patterns are tried from top to bottom, so the first that fits wins. Two
 * or three words that fit none of them go to Photographer as a template, an output path and
 * perhaps a number of seconds. Other input prints the usage and returns 1.
 */
using Corvel.Gallery;

if (args is ["bestiary", var sheet]) return Bestiary.Take(sheet);
if (args is ["moments", var moments]) return Moments.Take("AllOpen", moments);
if (args is ["languages", var page]) return LanguagePage.Take(page);
if (args is ["translate"] or ["translate", _]) return Translate.Run(args.ElementAtOrDefault(1));
if (args is ["moor", var stages]) return MoorPictures.Take(stages);
if (args is ["lasting", var signs, ..])
    return LastingEffects.Take(signs, args.ElementAtOrDefault(2) ?? "Chapter1Mission4", (int)Number(3, 0), (int)Number(4, 1), Number(5, 2));
if (args is ["battle", var fight, ..]) return BattlePicture.Take(fight, Number(2, 1));
// Has to stand before the general film line, whose pattern fits these words too and would take
// FirstFight for a mission.
if (args is ["film", var lesson, "FirstFight", ..])
    return FirstFightFilm.Take(lesson, Number(3, 0.75f), (int)Number(4, 22));
if (args is ["film", var film, ..])
    return BattleFilm.Take(film, args.ElementAtOrDefault(2) ?? "Chapter1Mission4", Number(3, 0), Number(4, 0.5f), (int)Number(5, 28), args.ElementAtOrDefault(6) is { Length: > 0 } board ? board : null, args.Length > 7 ? Enum.Parse<GameplayMode>(args[7]) : GameplayMode.Story);
if (args is ["dialog", var dialog, ..])
    return DialogFilm.Take(dialog, args.ElementAtOrDefault(2) ?? "FirstNight", Number(3, 3), Number(4, 0.75f));
if (args is ["ability", var strike, ..])
    return AbilityFilm.Take(strike, args.ElementAtOrDefault(2) ?? "BramTolliver", args.ElementAtOrDefault(3) ?? "Chapter1Mission4", Number(4, 0.1f), (int)Number(5, 16));
if (args is ["sheet", var sheets, var visitor, ..]) return ManyScreens.Take(sheets, visitor, args[3..]);
if (args is ["texts", var findings, var reader, ..]) return ManyScreens.Take(findings, reader, args[3..], new());
if (args is ["game", var player, var screen, var view, ..])
    return ScreenPicture.Take(player, screen, view, Number(4, 3));
if (args is not ([_, _] or [_, _, _]))
{
    Console.Error.WriteLine("Which template, and where to? dotnet run --project tests/gallery -- <template>|bestiary|languages|moor|battle|lasting|film|dialog|ability|game out.png [seconds]");
    Console.Error.WriteLine("Or many at once? dotnet run --project tests/gallery -- sheet|texts folder player [1080x2400] [de-DE] [screens and popups, or parts of their names]");
    return 1;
}
return Photographer.Take(args[0], args[1], Number(2, 0));

// Parsed with the invariant culture, so 0.5 means one half whatever the machine's language; text
// that is no number throws.
float Number(int index, float usual) => args.Length > index ? float.Parse(args[index], System.Globalization.CultureInfo.InvariantCulture) : usual;
