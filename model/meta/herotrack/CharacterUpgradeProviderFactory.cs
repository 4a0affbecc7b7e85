namespace Corvel.Model.BrenmoorHero;

/// <summary>Makes the answers to how heroes grow on the track.</summary>
public interface ICharacterUpgradeProviderFactory
{
    ICharacterUpgradeProvider CreateCharacterUpgradeProvider(ModelCommandContext context, IBrenmoorHeroModel brenmoorHeroModel);
}

public sealed class CharacterUpgradeProviderFactory : ICharacterUpgradeProviderFactory
{
    public ICharacterUpgradeProvider CreateCharacterUpgradeProvider(ModelCommandContext context, IBrenmoorHeroModel brenmoorHeroModel) =>
        new CharacterUpgradeProvider(
            brenmoorHeroModel, context.ContentManager.GetCharacterUpgradeProvider(), context.ContentManager.GetBrenmoorHeroesProvider());
}
