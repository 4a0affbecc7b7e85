/*
 * Reads one line of character dialog with its speaker, its left, middle and right elements and its
 * styling. The loop gathers the members in locals, in any order, and the constructor call at the
 * end puts them in its own fixed order. Texts are passed on as they stand; nothing here looks up
 * an id or checks a type name.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

public sealed class CharacterDialogDefinitionConverter : ContentConverter<CharacterDialogDefinition>
{
    protected override CharacterDialogDefinition Read(JsonReader reader, JsonSerializer serializer)
    {
        // These initial values apply only to absent members: an explicit null in the data
        // overwrites them, which is why the locals are nullable.
        string? id = "", dialogLocalisationId = "", speakerLocalisationId = "";
        string? leftElementDefinition = "", leftElementAnimationType = "";
        string? rightElementDefinition = "", rightElementAnimationType = "";
        string? middleElementDefinition = "", middleElementBackground = "", middleImageDefinition = "";
        string? middleElementVFX = "", middleElementVFXText = "";
        string? dialogElementType = "", dialogColorStyleType = "", dialogBackground = "", dialogSFX = "";
        bool useScreenshotAsBackground = false, disableSkipButton = false;
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                // Member names are matched exactly, and this record spells Localisation with an s,
                // where quests and relics use a z. With the other spelling the member would be
                // skipped without an error.
                case "DialogLocalisationId": dialogLocalisationId = reader.ReadAsString(); break;
                case "SpeakerLocalisationId": speakerLocalisationId = reader.ReadAsString(); break;
                case "LeftElementDefinition": leftElementDefinition = reader.ReadAsString(); break;
                case "LeftElementAnimationType": leftElementAnimationType = reader.ReadAsString(); break;
                case "RightElementDefinition": rightElementDefinition = reader.ReadAsString(); break;
                case "RightElementAnimationType": rightElementAnimationType = reader.ReadAsString(); break;
                case "MiddleElementDefinition": middleElementDefinition = reader.ReadAsString(); break;
                case "MiddleElementBackground": middleElementBackground = reader.ReadAsString(); break;
                case "MiddleImageDefinition": middleImageDefinition = reader.ReadAsString(); break;
                case "MiddleElementVFX": middleElementVFX = reader.ReadAsString(); break;
                case "MiddleElementVFXText": middleElementVFXText = reader.ReadAsString(); break;
                case "DialogElementType": dialogElementType = reader.ReadAsString(); break;
                case "DialogColorStyleType": dialogColorStyleType = reader.ReadAsString(); break;
                case "DialogBackground": dialogBackground = reader.ReadAsString(); break;
                case "DialogSFX": dialogSFX = reader.ReadAsString(); break;
                // A null throws for these two switches, while leaving the member out gives false.
                case "UseScreenshotAsBackground": useScreenshotAsBackground = reader.ReadRequiredBoolean(); break;
                case "DisableSkipButton": disableSkipButton = reader.ReadRequiredBoolean(); break;
                default: reader.Skip(); break;
            }
        }
        // The first sixteen arguments are all strings, so two in the wrong order would still
        // compile and only show up as wrong content. Keep their order in step with the constructor
        // when adding one.
        return new CharacterDialogDefinition(
            id!, dialogLocalisationId!, speakerLocalisationId,
            leftElementDefinition, leftElementAnimationType,
            rightElementDefinition, rightElementAnimationType,
            middleElementDefinition, middleElementBackground, middleImageDefinition,
            middleElementVFX, middleElementVFXText,
            dialogElementType, dialogColorStyleType, dialogBackground, dialogSFX,
            useScreenshotAsBackground, disableSkipButton);
    }
}
