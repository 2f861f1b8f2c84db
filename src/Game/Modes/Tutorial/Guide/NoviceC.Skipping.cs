using System.Numerics;

namespace Keepfall.Game;

/// <summary>The button that skips the guide, and its question.</summary>
public sealed partial class NoviceC
{
    /// <summary>Canvas units that the buttons of a fight and the counters of a screen take.</summary>
    const float TopButtons = 88;

    /// <summary>Canvas units from the screen's middle to that of the button, in a top bar.</summary>
    const float BarPlace = -10;

    /// <summary>Where the button hangs.</summary>
    public SceneObject pass = null!;

    public UiRect passBtn = null!;

    public SceneObject skipQuestion = null!;
    public Button stayBtn = null!, stayAside = null!, skipBtn = null!;

    Action? ownSkip;
    GuideTarget? passArea;

    /// <summary>The button's place in its template.</summary>
    Vector2? corner;

    public void Skip()
    {
        if (ownSkip is null) Novice.instance?.Skip();
        else ownSkip();
    }

    /// <param name="skip">What it does in a scene that isn't a guide.</param>
    public void ShowPassButton(Action? skip = null)
    {
        ownSkip = skip;
        pass.Active = true;
    }

    public void HidePassButton() => pass.Active = false;

    /// <summary>
    /// Lies between the name and the counters in the top bar of a screen that has one, else below what most fights and the home screen have in the same
    /// corner, and always below what the guide shows there. It goes while the player answers a dialog: Esc closes that.
    /// </summary>
    void MakeWay()
    {
        var isFree = Blocks || ZUITool.instance is not { } ui || ui.IsAllSCanvasHidden();
        // The first fight begins while the login screen still shows.
        passBtn.Object.SetActiveWithCheck(isFree && Scenes.Active != LoadingWidget.LoginScene);
        corner ??= passBtn.AnchoredPosition;
        var next = corner.Value;
        var bar = AllActivityDialog.current?.topUI ?? ZWidgetBase.current?.topUI;
        // On the rank road the season's clock hangs there.
        if (NFFight.current is null && bar.IsLive() && ZWidgetBase.current is not NewRankWidget) next.X = BarPlace - Object.Rect.Size.X / 2;
        else if (NFFight.current is null || CastleCoreWidget.instance is not null
            || GameWidget.instance is { gameTopUI.LocalScale.X: > 0, topTimeController.Object.ActiveInScene: true }) next.Y -= TopButtons;
        var now = AreaOn(passArea ??= passBtn);
        var way = next - passBtn.AnchoredPosition;
        if (lit is { Shows: true } && litArea.Overlaps(now with { X = now.X + way.X, Y = now.Y + way.Y })) next.Y -= TopButtons;
        if (next != passBtn.AnchoredPosition) passBtn.AnchoredPosition = next;
    }

    /// <summary>The fight waits for the answer, and so does the guide.</summary>
    public void AskToSkip(Action skip)
    {
        Time.Scale = 0;
        var goOn = Novice.instance!.Changes.Add(static () => Time.Scale = 1, outlivesFight: true);
        skipQuestion.Active = true;
        Answer(stayBtn, Stay);
        Answer(stayAside, Stay);
        Answer(skipBtn, skip);

        void Stay()
        {
            skipQuestion.Active = false;
            goOn();
        }

        static void Answer(Button button, Action with)
        {
            button.ForgetClicked();
            button.Clicked += with;
        }
    }
}
