namespace Keepfall.Game;

/// <summary>A chest for a number of draws.</summary>
public sealed class DrawLotteryProgressAwardItem : Component
{
    /// <summary>Kinds of chests; later ones look better.</summary>
    const int Looks = 4;

    public PrizeChest chest = null!;
    public Label progressText = null!;
    public Button openButton = null!;

    /// <summary>Called while the chest is shut.</summary>
    [RunTime] public Action? clickEvent;

    int status;

    public void Load(int index, int threshold, int status)
    {
        this.status = status;
        progressText.Text = threshold + "次";
        chest.Load(Math.Min(index + 1, Looks));
        chest.Show(status);
    }

    protected override void OnWake() => openButton.AddListener(() =>
    {
        if (status != 2) clickEvent?.Invoke();
    });
}
