/*
 * Looks up the bound faction in a list of pairs and puts the material found there on the image of
 * the same object; Bind only reads the value and passes it on.
 */
namespace Corvel.UI;

/// <summary>Covers its image with the material of a faction.</summary>
public sealed class FactionMaterialBinding : BindingBase
{
    [SettingGroup]
    public sealed class FactionMaterial
    {
        public FactionColor Faction { get; set; }
        public Material? Material { get; set; }
    }

    public List<FactionMaterial> FactionMaterials { get; set; } = [];

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(FactionColor)];

    public override void Bind() => SetCharacterDetailsBackground(GetValueFromDataContext<FactionColor>());

    public void SetCharacterDetailsBackground(FactionColor target)
    {
        // The first entry of a faction decides. Without an entry, or with one that has no
        // material, the image keeps what it wears.
        if (FactionMaterials.Find(entry => entry.Faction == target)?.Material is { } material)
            this.GetRequired<Image>().Material = material;
    }
}
