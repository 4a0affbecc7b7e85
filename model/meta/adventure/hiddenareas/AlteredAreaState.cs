namespace Corvel.Model.Adventure.HiddenAreas;

public enum AlteredAreaState
{
    None = 0,
    Visible = 1,
    Hidden = 2,
}
