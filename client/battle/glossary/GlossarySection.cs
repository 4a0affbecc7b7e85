namespace Corvel.UI.Glossary;

/// <summary>One heading of the glossary, with all that unfolds below it.</summary>
public class GlossarySection : Component
{
    [Inject]
    protected IocContainer IocContainer { get; private set; } = null!;

    protected DataContext DataContext { get; private set; } = null!;

    public virtual GlossarySectionViewModel Initialize(int sectionIndex) => Show(new GlossarySectionViewModel(sectionIndex));

    public void Rebind() => DataContext.Bind();

    protected T Show<T>(T viewModel) where T : GlossarySectionViewModel
    {
        DataContext = Owner.Get<DataContext>()!;
        IocContainer.Inject(DataContext);
        DataContext.Initialize(viewModel);
        return viewModel;
    }
}
