using ArtKit;
using ArtKit.Interface;
using ArtKit.Nether;
using ArtKit.People;
using ArtKit.Places;
using ArtKit.Sheets;
using ArtKit.Things;

if (args is not ([_] or [_, "sheets"]))
{
    Console.Error.WriteLine("Where do the pictures go? dotnet run --project art -- <output folder> [sheets]");
    return 1;
}

var album = new Album(Path.Combine(args[0], "assets"));
Gems.Write(album);
GemBoard.Write(album);
Heroes.Write(album);
Netherside.Write(album);
Backdrops.Write(album);
Title.Write(album);
Wordmark.Write(album);
MapLand.Write(album);
MapPieces.Write(album);
RoadNodes.Write(album);
MoorTiles.Write(album);
Effects.Write(album);
Items.Write(album);
Buttons.Write(album);
Plates.Write(album);
Gauges.Write(album);
BattlePieces.Write(album);
Frames.Write(album);
Stars.Write(album);
Icons.Write(album);
StatusSigns.Write(album);
if (args.Length == 2) AllSheets.Render(album, Path.Combine(args[0], "sheets"));
return 0;
