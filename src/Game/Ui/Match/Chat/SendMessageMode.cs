/*
 * Tells the two audiences of a chat message apart; a default value is Team.
 */
namespace Tidehold.Game.Ui.Match;

public enum SendMessageMode
{
    Team = 0,
    All = 1,
}
