using System.Collections;

namespace Keepfall.Game;

/// <summary>The skills and castle parts that a tier unlocks, one group after the other.</summary>
public sealed class RAwidgetAwardPanel : Component
{
    public Label awardTip = null!;
    public RankSkillItem awardTemp = null!;
    public SceneObject skillTip = null!, skills = null!, castleTip = null!, castles = null!, hint = null!;
    public Button mask = null!;

    [RunTime] public Action? OnClose;

    public void Load(int rankId, string heading)
    {
        awardTip.Text = heading;
        var tier = ZUITool.GetDuanWeiDataByRank(rankId);
        var (skillids, castlecoms) = (UnlockInfo.SkillsOf(tier), UnlockInfo.PartsOf(tier));
        if (skillids.Length + castlecoms.Length == 0)
        {
            OnClose?.Invoke();
            return;
        }
        Object.Active = true;
        mask.Clicked += () => OnClose?.Invoke();
        StartRoutine(Show(skillids, castlecoms));
    }

    IEnumerator Show(int[] skillids, int[] castlecoms)
    {
        foreach (var part in (SceneObject[])[skillTip, skills, castleTip, castles, hint]) part.Active = false;
        mask.Interactable = false;
        ZSoundTool.PlaySound("Panel_Open");
        foreach (var (tip, parent, ids) in ((SceneObject, SceneObject, int[])[])[(skillTip, skills, skillids), (castleTip, castles, castlecoms)])
        {
            if (ids.Length == 0) continue;
            yield return new WaitSeconds(.3f);
            tip.Active = parent.Active = true;
            ZSoundTool.PlayUISound(UISoundType.发光一下);
            foreach (var (tile, id) in parent.Fill(awardTemp, ids))
            {
                tile.Load(id);
                Prop.ScaleX.Set(tile.Transform, 0);
                tile.Transform.Tween(Prop.ScaleX, 1, .5f).With(Ease.BackOut);
            }
            yield return new WaitSeconds(.5f);
        }
        hint.Active = mask.Interactable = true;
    }
}
