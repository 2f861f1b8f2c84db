namespace Keepfall.Game;

/// <summary>Explains what a stage judges, shows, moves or triggers.</summary>
public sealed class PVEJudgeTypeAttribute(string show, params Type[] types) : CaptionAttribute(show, types)
{
    public string Show => Text;
}
