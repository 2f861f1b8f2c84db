/*
 * Follows each scene to its level in tutorial_conf and from there to the opponent in tutorial_ai,
 * because the cards that may be played are listed in those two rows. The pupil's cards come from
 * the level and the trainer's from the opponent.
 */
namespace Keepfall.ContentBuilder;

/// <summary>The opening scenes of training levels can be played: each line and move has its time, and its hero has the card.</summary>
public sealed class OpeningScenes : ITableRule
{
    const int Trainer = -1;

    public void Check(TableSet tables)
    {
        foreach (var scene in tables["challenge_novice"])
        {
            // The lookups depend on each other, and the checks below need both rows, so a scene
            // that fails here is left after one error.
            if (!tables.By("tutorial_conf").TryGetValue(scene.Text("id"), out var level)
                || !tables.By("tutorial_ai").TryGetValue(level.Text("otherroleai"), out var opponent) || opponent.Number("type") != Trainer)
            {
                scene.Error("only a level against a trainer (type -1) can have a scene");
                continue;
            }
            foreach (var (what, time) in (ReadOnlySpan<(string, string)>)[("text", "talk_time"), ("action_text", "action_time")])
                if (Parts(scene, what).Length != Parts(scene, time).Length) scene.Error($"{what} and {time} must have as many parts");
            var pupils = level.Ids("selffissionskills").ToHashSet();
            var trainers = opponent.Ids("all_fission_skills").Concat(opponent.Ids("original_skills")).ToHashSet();
            // The cooldown columns belong to one hero and don't name it. Putting the hero in front
            // gives their cards the form of action_text, such as ai,JS_1, so that one check serves
            // all three.
            var cards = Parts(scene, "action_text").Concat(Parts(scene, "playerskill_cd").Select(static card => $"player,{card}"))
                .Concat(Parts(scene, "aiskill_cd").Select(static card => $"ai,{card}"));
            // Values after the id are ignored.
            foreach (var card in cards)
                if (card.Split(',') is not [("ai" or "player") and var hero, var id, ..] || !(hero == "ai" ? trainers : pupils).Contains(id))
                    scene.Error($"{card} is no card of its hero");
        }
    }

    static string[] Parts(TableRow row, string column) => row.Text(column).Split('|');
}
