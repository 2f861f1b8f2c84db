using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's own open request for fragments, with how many he has got.</summary>
public sealed class MyAskSkill : Component
{
    public AwardIcon skillIcon = null!;
    public Label skillName = null!, time = null!;
    public Slider progress = null!;
    public Label number = null!;

    DateTime end;

    /// <param name="request">Null for none.</param>
    public void Open(Hashtable? request)
    {
        Object.Active = request is not null;
        if (request is null) return;
        var card = new WantedCard(request.GetVal("skillid", request.GetVal("goods_id", 0)));
        var (count, target) = (request.GetVal("count", 0), request.GetVal("target_count", 1));
        // An end stays right however long the request has been in memory.
        end = request.GetVal("end_time", 0L) is not 0 and var time
            ? GamePara.TimeStampToTime(time)
            : GamePara.GetServerTime().AddSeconds(request.GetVal("passtime", 0L));
        skillIcon.Load(card.Fragment, 1);
        skillName.Text = card.Name;
        progress.Value = count / (float)target;
        number.Text = $"{count}/{target}";
    }

    protected override void OnFrame()
    {
        var left = end - GamePara.GetServerTime();
        if (left <= TimeSpan.Zero) Object.Active = false;
        else time.Text = left.ToString(@"hh\:mm\:ss");
    }
}
