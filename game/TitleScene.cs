namespace Corvel.Game;

using Corvel.Engine;

/// <summary>What the player sees first: the title page, with the news of the lane behind the letter.</summary>
sealed class TitleScene
{
    const float AnswerTime = 2.4f;

    readonly SceneObject answer;
    Tween? showing;
    Popup? news;

    TitleScene(SceneObject page)
    {
        var front = page.Find("Front")!;
        answer = front.Find("Answer")!;
        front.Find("Play")!.Get<Button>()!.Clicked.Add(Answer);
        front.Find("OpenNews")!.Get<Button>()!.Clicked.Add(async () => await OpenNewsAsync());
    }

    public static TitleScene Open() => new(Resources.Load<SceneObject>("ui/Title")!.Copy());

    /// <summary>Closes what lies on the page; false when the page itself is to be left.</summary>
    public bool GoBack()
    {
        if (news is null) return false;
        news.Hide();
        return true;
    }

    void Answer()
    {
        showing?.Kill();
        answer.SetActive(true);
        var group = answer.Get<CanvasGroup>()!;
        group.Alpha = 1;
        showing = Tweens.Value(() => group.Alpha, value => group.Alpha = value, 0, .4f);
        showing.Delay = AnswerTime;
        showing.OnComplete = () => answer.SetActive(false);
    }

    async Task OpenNewsAsync()
    {
        if (news is not null) return;
        var popup = news = await Popups.CreateAsync("News");
        popup.HideMotion.Finished += () =>
        {
            news = null;
            popup.Owner.Destroy();
        };
        popup.Owner.Find("Shade")!.Get<Button>()!.Clicked.Add(() => popup.Hide());
        popup.Owner.Find("Paper/Close")!.Get<Button>()!.Clicked.Add(() => popup.Hide());
        popup.Show();
    }
}
