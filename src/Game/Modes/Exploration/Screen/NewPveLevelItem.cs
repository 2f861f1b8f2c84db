using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>An island: a map of the exploration. Clouds cover one that isn't open yet.</summary>
public sealed class NewPveLevelItem : Component
{
    const float EntranceTime = .3f;

    /// <summary>The number of the map.</summary>
    public string levelId = "";

    public VStatusController statusController = null!;
    public Label rate = null!, levelName = null!, unLockLevelName = null!;

    /// <summary>Whitens the clouds of a map that has just opened.</summary>
    public Image shanBaiMask = null!;
    public UiRect unLockImaBg = null!, lockImaBg = null!;

    /// <summary>Stands on the map that the player is on.</summary>
    public HeroDisplayItem hero = null!;

    /// <summary>It opened since the player last looked, and the clouds still have to burst.</summary>
    [RunTime] public bool isCurrentUnLock;

    public event QelEvent<NewPveLevelItem>? onClick;

    /// <summary>What the server knows of the player there, if it is open.</summary>
    public Hashtable? data { get; private set; }

    public int MapId => levelId.GetStrVal(0);

    public void Load(Hashtable? record)
    {
        data = record;
        var isOpen = record is not null && !isCurrentUnLock;
        statusController.Apply(isOpen ? "Normal" : "UnLock");
        if (isOpen) rate.Text = $"探索度 {record.GetVal("new_unlock_num", 0f) * 100:F0}%";
        var level = $"{levelId}_{NewPveLevelsWidget.instance?.hard ?? 1}";
        levelName.Text = unLockLevelName.Text = GamePara.pve_map_name.GetValueOrDefault(level).GetVal("name", "未定义:" + level);
    }

    public void SetSelected(bool isSelected)
    {
        statusController.Apply(isSelected ? "Selected" : "UnSelected");
        if (isSelected) hero.Init(HeroDisplayItem.PlayedSkin);
    }

    public void AnimaInit()
    {
        Transform.StopTweens();
        Transform.LocalScale = default;
    }

    public void Anima(float delay)
    {
        AnimaInit();
        Transform.Tween(Prop.Scale, Vector3.One, EntranceTime).With(Ease.BackOut).After(delay).WhenDone(() =>
        {
            if (isCurrentUnLock) Burst();
        });
    }

    public void Click() => onClick?.Invoke(this);

    /// <summary>The clouds whiten and burst, and the island drops in.</summary>
    void Burst()
    {
        shanBaiMask.Color = Color.White.WithAlpha(0);
        shanBaiMask.Object.Active = true;
        shanBaiMask.Tween(Prop.Alpha, 1, 1);
        unLockImaBg.Tween(Prop.Scale, default(Vector3), 1).WhenDone(() =>
        {
            isCurrentUnLock = false;
            lockImaBg.LocalScale = default;
            Load(data);
            lockImaBg.Tween(Prop.Scale, Vector3.One, .2f).After(.3f).With(Ease.BackOut);
            shanBaiMask.Tween(Prop.Alpha, 0, .3f).WhenDone(() =>
            {
                shanBaiMask.Object.Active = false;
                unLockImaBg.LocalScale = Vector3.One;
            });
        });
    }
}
