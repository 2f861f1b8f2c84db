using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A waystone: how much of its region is explored, and what waking it brings.</summary>
public sealed class NewPveDialogGod : OnceDialog
{
    const int Title = 1153, HowTitle = 1154, How = 1155, NotExplored = 1160, IsAwake = 1166;

    public VStatusController statusController = null!;
    public AwardTemp awardTemp = null!;
    public Label title = null!, contentTitle = null!, content = null!;

    /// <summary>How much is explored.</summary>
    public Label tanSuoRate = null!;

    /// <summary>What the idle chest will hold.</summary>
    public Label jiHuoPrize = null!;
    public SceneObject prizeParent = null!;

    /// <summary>Wakes it.</summary>
    public UiRect jiHuoRect = null!;

    /// <summary>The landscape behind the stone, by map.</summary>
    public Sprite[] vistas = [];
    public Image vista = null!;

    PveGod _god = null!;
    string _status = "";

    public void Load(PveGod god)
    {
        _god = god;
        FadeIn();
        if (GamePara.pve_stone_info.GetValueOrDefault(god.id) is not { } row)
        {
            var problem = $"配置不存在:{god}";
            Ui.DialogOpen(problem);
            Log.Error(problem);
            Close();
            return;
        }
        jiHuoPrize.Text = row.GetVal("prize_describe", "");
        foreach (var (tile, prize) in prizeParent.Fill(awardTemp, Prize.StrToPrizeList(row.GetVal("reward", "")))) tile.Load(prize);
        vista.Sprite = vistas[(NewPveMapData.MAP_ID - 1) % vistas.Length];

        var (now, max) = NewPveMapData.RateOf(god);
        var isAwake = NewPveMapData.GodUnlock(god.id);
        _status = isAwake ? "Activated" : now < max ? "CantActivate" : "CanActivate";
        tanSuoRate.Text = $"({(isAwake ? 100 : now * 100 / max)}%)";
        statusController.Apply(_status);
    }

    /// <summary>Wakes it. The dialog closes when the hero sets out.</summary>
    public void JiHuo()
    {
        if (_status != "CanActivate")
        {
            Ui.ShowMessage(_status == "Activated" ? IsAwake : NotExplored);
            return;
        }
        NewPveWidget.instance?.Wake(_god, Close);
    }

    protected override void OnWake()
    {
        base.OnWake();
        (title.Text, contentTitle.Text, content.Text) = (Language.Get(Title), Language.Get(HowTitle), Language.Get(How));
    }
}
