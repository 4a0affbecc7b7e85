using Corvel.Engine;
using Corvel.Gallery;

if (args is ["bestiary", var sheet]) return Bestiary.Take(sheet);
if (args is ["battle", var fight, ..]) return BattlePicture.Take(fight, args.Length > 2 ? float.Parse(args[2], System.Globalization.CultureInfo.InvariantCulture) : 1);
if (args is not ([_, _] or [_, _, _]))
{
    Console.Error.WriteLine("Which template, and where to? dotnet run --project tests/gallery -- <template>|bestiary|battle out.png [seconds]");
    return 1;
}
return Photographer.Take(args[0], args[1], args.Length > 2 ? float.Parse(args[2], System.Globalization.CultureInfo.InvariantCulture) : 0);
