/*
 * Takes each CharacterDialogDefinition alone, wraps it in a one-line CharacterDialogSequence and
 * asks that sequence for picture and sound, so the names tested are the ones the model itself
 * works out. The sounds are read from the bank's XML once, when the check is created. A line gets
 * one mistake at most, for bubble, picture or sound in that order.
 */
namespace Corvel.Client.Tests.Content;

using System.Xml.Linq;

/// <summary>Does every line of a dialog say who speaks, with a face and a sound?</summary>
sealed class UnfinishedDialogs : IContentCheck
{
    readonly MissingPictures pictures = new();
    readonly HashSet<string> sounds =
        [.. XDocument.Load(Path.Combine(AppContext.BaseDirectory, "assets/sounds/MainBank.xml")).Descendants("Item").Select(item => (string?)item.Attribute("DefinitionId")).OfType<string>()];

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        foreach (var record in content["CharacterDialogDefinition"])
        {
            var line = (CharacterDialogDefinition)record.Read;
            var sequence = new CharacterDialogSequence([line]);
            // The type picks the getter for its place on screen. Null stands for a type without a
            // bubble and must be tested first, before the picture is looked up.
            var picture = line.DialogElementType switch
            {
                "Left" => sequence.GetLeftPicture,
                "Right" => sequence.GetRightPicture,
                "Enemy" => sequence.GetMiddleElementDefinition,
                "Image" => sequence.GetMiddleImageDefinition,
                _ => null,
            };
            if (picture is null) yield return record.Mistake($"DialogElementType \"{line.DialogElementType}\" has no bubble", "Write Left, Right, Enemy or Image");
            else if (!pictures.Exists(picture)) yield return record.Mistake($"who speaks has no picture \"{picture}\"", "Name somebody whose face is drawn in this mood");
            else if (!sounds.Contains(sequence.GetDialogSFX)) yield return record.Mistake($"no sound is called \"{sequence.GetDialogSFX}\"", "Give it a DialogSFX from assets/sounds/MainBank.xml");
        }
    }
}
