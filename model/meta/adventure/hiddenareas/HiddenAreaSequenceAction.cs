namespace Corvel.Model.Adventure.HiddenAreas;

public enum HiddenAreaSequenceAction
{
    None = 0,
    RevealArea = 1,
}
