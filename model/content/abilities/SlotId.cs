namespace Corvel.Model.Ged.Ability;

/// <summary>The ability slots of an owner. The first two are executed directly, the reactive ones answer a trigger.</summary>
public enum SlotId
{
    Basic = 0,
    Activated = 1,
    Reactive1 = 2,
    Reactive2 = 3,
    Reactive3 = 4,
    Reactive4 = 5,
    Reactive5 = 6,
    Reactive6 = 7,
    Reactive7 = 8,
    Reactive8 = 9,
    Reactive9 = 10,
    Reactive10 = 11,
}
